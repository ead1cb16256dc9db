import { t } from "../../../core/texts.ts";
import { showToastErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { showMultiChoiceImageBottomSheet } from "../chooser/sheets.tsx";
import { isValidImageFormat } from "../pictures/pictureFormat.ts";
import { hasOverSizeImage } from "../pictures/pictures.ts";

/** So many bytes are compared at a time, which holds up nobody. */
const PIECE = 2 ** 20;

/** Whether two files hold the same. What they are called tells nothing: phones count anew in each of their folders. */
async function isSame(one: File, other: File): Promise<boolean> {
  if (one === other || one.size !== other.size) return one === other;
  for (let from = 0; from < one.size; from += PIECE) {
    const read = async (file: File) => new Uint8Array(await file.slice(from, from + PIECE).arrayBuffer());
    const [bytes, others] = await Promise.all([read(one), read(other)]);
    if (!bytes.every((byte, at) => byte === others[at])) return false;
  }
  return true;
}

interface Rules {
  /** For one opening of the sheet. */
  readonly maxChooseImage?: number;
  /** Takes none of them when one is too large for the server. */
  readonly checksSize?: boolean;
}

/** Lets the user choose photos and puts them behind those that are there. Nothing when no choice is made. */
export async function addChosenImages(
  files: readonly File[],
  { checksSize = false, ...options }: Rules = {},
): Promise<readonly File[] | undefined> {
  const chosen = await showMultiChoiceImageBottomSheet(options);
  if (!chosen) return undefined;
  if (checksSize && (await hasOverSizeImage(chosen))) {
    showToastErrorMessage(t("error.oversize-image"));
    return undefined;
  }
  const all = [...files];
  let areAllValid = true;
  for (const file of chosen) {
    if (!(await isValidImageFormat(file))) areAllValid = false;
    else if (!(await Promise.all(all.map((other) => isSame(file, other).catch(() => false)))).includes(true))
      all.push(file);
  }
  if (!areAllValid) showToastErrorMessage(t("error.invalid-image-format"));
  return all;
}
