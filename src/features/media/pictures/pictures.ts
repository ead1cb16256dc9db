import { logError } from "../../../core/log.ts";
import { NetworkException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import type { CropArea, Drawing } from "./drawPicture.ts";
import { isImageOversize, pictureFormat } from "./pictureFormat.ts";
import { draw } from "./pictureThread.ts";

/** What the server shows as a campaign's, post's or milestone's picture. */
export const POSTER = { width: 1200, height: 840 };

const QUALITY = 0.9;

/** The file's name, with the ending of what it now is. */
function named(picture: Blob, { name }: File): File {
  const ending = picture.type === "image/png" ? "png" : "jpg";
  return new File([picture], `${name.replace(/\.[^.]*$/, "")}.${ending}`, { type: picture.type });
}

/** A converted picture is often asked for again: it is shown, then cropped, then sent. */
const converted = new WeakMap<File, Promise<File>>();

/** Makes a HEIC picture JPEG. Anything else stays as it is. */
export async function toJpeg(file: File): Promise<File> {
  if ((await pictureFormat(file)) !== "heic") return file;
  let jpeg = converted.get(file);
  if (!jpeg) {
    jpeg = draw(file, { type: "image/jpeg", quality: QUALITY }).then((picture) => named(picture, file));
    converted.set(file, jpeg);
    jpeg.catch(() => converted.delete(file));
  }
  return jpeg;
}

/**
 * A picture as one looks at it while cropping: sharp on every phone, but small enough to be moved without a jerk. A whole
 * photo would hold up the app when it comes.
 */
export async function previewOf(file: File, signal: AbortSignal): Promise<Blob> {
  const drawing: Drawing = { type: "image/jpeg", quality: 0.8, least: { width: 2000, height: 1400 } };
  return draw(await toJpeg(file), drawing, signal);
}

/**
 * A photo as the server takes it. Fails when it is damaged, which shows only when it is unpacked: the server would keep it,
 * and show half of it grey. What is no photo at all is left to the server.
 */
export async function soundPhoto(file: File): Promise<File> {
  const photo = await toJpeg(file);
  if (await pictureFormat(photo)) (await createImageBitmap(photo)).close();
  return photo;
}

/** Whether the server will find one of them too large. A HEIC is measured as the JPEG that is sent in its place. */
export async function hasOverSizeImage(files: readonly File[]): Promise<boolean> {
  for (const file of files) {
    if (!isImageOversize(file)) continue;
    const sent = await whileLoading(() => toJpeg(file)).catch(() => undefined); // who sends it is told why
    if (sent && isImageOversize(sent)) return true;
  }
  return false;
}

/** The middle of a picture, for a grid, in which twenty whole ones would fill a phone's memory. */
export const tileOf = async (file: File, side: number, signal: AbortSignal): Promise<Blob> =>
  draw(
    await toJpeg(file),
    { type: "image/jpeg", quality: 0.8, part: "middle", size: { width: side, height: side } },
    signal,
  );

/** Cuts out a part of a picture, without one its middle, and makes it exactly so many pixels large. */
export async function cropImage(file: File, part: CropArea | undefined, width: number, height: number): Promise<File> {
  const type = (await pictureFormat(file)) === "png" ? "image/png" : "image/jpeg";
  const drawing: Drawing = { type, quality: QUALITY, part: part ?? "middle", size: { width, height } };
  return named(await draw(await toJpeg(file), drawing), file);
}

/** Makes a picture small enough for a chat. */
export async function compressImage(file: File): Promise<File> {
  const drawing: Drawing = { type: "image/jpeg", quality: 0.4, least: { width: 1920, height: 1080 } };
  return named(await draw(await toJpeg(file), drawing), file);
}

/** Width divided by height of a picture that lies upright. */
export async function getRatioImage(file: File): Promise<number> {
  const url = URL.createObjectURL(await toJpeg(file));
  try {
    // Only its measures are read; it isn't unpacked.
    const image = new Image();
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(new Error("The picture can't be read"));
      image.src = url;
    });
    return image.naturalWidth / image.naturalHeight;
  } finally {
    URL.revokeObjectURL(url);
  }
}

/** Tells why nothing came of a picture: usually it can't be read. */
export function tellPictureFailure(failure: unknown): void {
  logError("Crop err", failure);
  if (failure instanceof NetworkException) showFailure(failure);
  else showErrorMessage(t("error.invalid-image-format"));
}
