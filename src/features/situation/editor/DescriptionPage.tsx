import type { ReactNode } from "react";
import { useField, type Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { CoverInput } from "../../media/inputs/CoverInput.tsx";
import { PhotosField } from "../../media/inputs/PhotosField.tsx";
import { CategoryField } from "../category/CategoryField.tsx";
import type { DescriptionValues } from "./AddSituationViewModel.ts";

interface Props {
  readonly form: Form<DescriptionValues>;
  /** Where the cover is that the server has. */
  readonly coverUrl: string | null | undefined;
}

/** What happened, and what shows it. */
export function DescriptionPage({ form, coverUrl }: Props): ReactNode {
  return (
    <>
      {/* Two boxes: one that itself reached over the page's padding would let iPhones scroll sideways. */}
      <div className="-mt-2">
        <div className="-mx-4">
          <CoverInput
            {...useField(form, "thumbnail")}
            photo={coverUrl}
            buttonText={t("post.chose_cover_image")}
            sheetButtonText={t("post.select")}
          />
        </div>
      </div>
      <MTextFormField
        {...useField(form, "title")}
        labelText={t("situation.title-situation")}
        hintText={t("base.max-255-char")}
        maxLength={255}
        textCapitalization="sentences"
        showRequired
      />
      <CategoryField
        {...useField(form, "category")}
        labelText={t("situation.group-situation")}
        hintText={t("situation.select-group-situation")}
        showRequired
      />
      <PhotosField
        medias={useField(form, "medias")}
        images={useField(form, "images")}
        hintText={t("situation.hint-add-image")}
      />
    </>
  );
}
