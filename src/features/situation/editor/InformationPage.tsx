import type { ReactNode } from "react";
import { settings } from "../../../core/settings.ts";
import { useField, type Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ViewMapWidget } from "../../../widgets/map/ViewMapWidget.tsx";
import { openWebPage } from "../../../widgets/pages/webPage.ts";
import { AddressField } from "../../map/AddressField.tsx";
import type { InformationValues } from "./AddSituationViewModel.ts";

/** Who needs help, and where. */
export function InformationPage({ form }: { readonly form: Form<InformationValues> }): ReactNode {
  const place = useField(form, "place");
  return (
    <>
      <h2 className="text-display-large">{t("situation.information-situation")}</h2>
      <MTextFormField
        {...useField(form, "humanityName")}
        labelText={t("register.fullname")}
        hintText={t("base.max-50-char")}
        maxLength={50}
        textCapitalization="words"
        textInputAction="next"
        showRequired
      />
      <MTextFormField
        {...useField(form, "telephone")}
        labelText={t("update-profile.phone")}
        hintText={t("situation.hint-phone")}
        maxLength={12}
        keyboardType="tel"
        showRequired
      />
      <AddressField
        {...place}
        labelText={t("situation.address-situation")}
        hintText={t("situation.hint-address")}
        showRequired
      />
      <MTextFormField
        {...useField(form, "description")}
        labelText={t("situation.description-situation")}
        hintText={t("base.max-255-char")}
        maxLength={255}
        maxLines={5}
        minLines={2}
        textCapitalization="sentences"
        showRequired
      />
      <ViewMapWidget position={place.value?.position} />
      <p className="text-12 text-grey italic">
        {t("situation.hint-add-image-2")}{" "}
        <button
          type="button"
          className="relative -my-3 py-3 text-link underline"
          onClick={() => void openWebPage({ url: `${settings.web_url}/terms-red-cross`, title: "" })}
        >
          {t("situation.sample-text")}
        </button>
      </p>
    </>
  );
}
