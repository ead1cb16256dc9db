import { getFileNameFromAddress } from "../../core/files.ts";
import { isPhone } from "../platform.ts";
import { keepFile } from "../transfer/keepFile.ts";

const fileName = (url: string) => getFileNameFromAddress(new URL(url, location.href)) || "photo";

async function download(url: string): Promise<File> {
  // What the browser keeps since it showed the photo often doesn't say that a page may read it as well.
  const answer = await fetch(url, { cache: "reload" });
  if (!answer.ok) throw new Error(`The photo didn't arrive: ${answer.status}`);
  const photo = await answer.blob();
  return new File([photo], fileName(url), { type: photo.type });
}

/** Gives the content of a photo of the network, to draw it into another picture. */
export async function readPhoto(url: string): Promise<Blob> {
  return isPhone ? (await import("./phonePhotoFiles.ts")).readPhoto(url) : download(url);
}

/** Puts a photo of the network among the device's own. False when its user doesn't let it. */
export async function savePhoto(url: string): Promise<boolean> {
  if (isPhone) return (await import("./phonePhotoFiles.ts")).savePhoto(url);
  keepFile(await download(url));
  return true;
}

/** The same with a picture that the app has made. */
export async function savePicture(picture: File): Promise<boolean> {
  if (isPhone) return (await import("./phonePhotoFiles.ts")).savePicture(picture);
  keepFile(picture);
  return true;
}

/** Offers a picture that the app has made to the device's other apps, with some words. */
export async function sharePhotoFile(photo: File, text: string): Promise<void> {
  if (isPhone) return (await import("./phonePhotoFiles.ts")).sharePhotoFile(photo, text);
  const shared = { files: [photo], text };
  if (!navigator.canShare?.(shared)) return keepFile(photo);
  await navigator.share(shared).catch((failure: unknown) => {
    // The user has just closed the list.
    if (!(failure instanceof DOMException && failure.name === "AbortError")) throw failure;
  });
}

/** Fetches a photo. What it gives offers the photo to the device's other apps. */
export async function preparePhotoToShare(url: string): Promise<() => Promise<unknown>> {
  if (isPhone) return (await import("./phonePhotoFiles.ts")).preparePhotoToShare(url, fileName(url));
  const files = [await download(url)];
  // A browser without such a list leaves the user the file itself.
  return async () => (navigator.canShare?.({ files }) ? navigator.share({ files }) : files.forEach(keepFile));
}
