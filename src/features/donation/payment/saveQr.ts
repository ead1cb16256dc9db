import { t } from "../../../core/texts.ts";
import { savePicture } from "../../../platform/pictures/photoFiles.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { showGoSettingSavePhotoPermission } from "../../../widgets/dialogs/prompts.tsx";
import type { DonateResponse } from "../records.ts";
import { drawQrPicture } from "./drawQrPicture.ts";

/** Puts a donation's code among the device's photos, from where banks' apps read it. */
export async function saveQr(code: HTMLCanvasElement, { id }: DonateResponse): Promise<void> {
  const isSaved = await attempt(async () => {
    const picture = await drawQrPicture(code);
    return savePicture(new File([picture], `quenara_qr_${id}.png`, { type: picture.type }));
  });
  if (isSaved) showSuccessMessage(t("donation.save-qr-success"));
  else if (isSaved === false) await showGoSettingSavePhotoPermission();
}
