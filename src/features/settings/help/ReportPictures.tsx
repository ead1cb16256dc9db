import type { ReactNode } from "react";
import IconAdd from "~icons/tabler/photo-plus";
import { useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { showMultiChoiceImageBottomSheet } from "../../media/chooser/sheets.tsx";
import { fileKey } from "../../media/inputs/fileKey.ts";
import { FileTile } from "../../media/inputs/ImageTile.tsx";
import type { ReportToDevelopmentViewModel } from "./ReportToDevelopmentViewModel.ts";

const MOST = 10;

/** Pictures of what the report is about. A new choice takes the place of the last one. */
export function ReportPictures({ model }: { readonly model: ReportToDevelopmentViewModel }): ReactNode {
  const { value: images = [], onChanged, mayChange } = useField(model, "images");
  const choose = async () => {
    if (!mayChange()) return;
    const chosen = await showMultiChoiceImageBottomSheet({ maxChooseImage: MOST });
    if (chosen) onChanged(chosen);
  };
  return (
    // The buttons that take pictures away reach over their corners.
    <div className="-mx-4 -my-2 flex gap-2 overflow-x-auto px-4 py-2">
      <button
        type="button"
        aria-label={t("donation.add-photo")}
        onClick={() => void choose()}
        className="grid size-20 shrink-0 place-items-center rounded-lg border border-dashed border-grey-light text-primary"
      >
        <IconAdd className="size-6" />
      </button>
      {images.map((file, index) => (
        <div key={fileKey(file)} className="w-20 shrink-0">
          <FileTile
            file={file}
            index={index}
            count={images.length}
            onRemove={() => onChanged(images.filter((each) => each !== file))}
          />
        </div>
      ))}
    </div>
  );
}
