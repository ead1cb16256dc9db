import { registerPlugin } from "@capacitor/core";
import { Share } from "@capacitor/share";
import { getFileNameFromPath } from "../../core/files.ts";
import { removeAccents } from "../../core/formats/search.ts";
import { log } from "../../core/log.ts";
import { t } from "../../core/texts.ts";
import { platform } from "../platform.ts";
import { base64Of, Filesystem } from "../transfer/phoneFilesystem.ts";
import { REQUESTS_FOLDER, Requests, takeAnswer } from "../transfer/phoneRequests.ts";

/** The iPhone's photo library, as far as the app writes to it. */
const Media = registerPlugin<{ savePhoto(photo: { path: string }): Promise<unknown> }>("Media");

/** Ours: on Android that plugin's photos would go with the app. */
const PhotoSaver = registerPlugin<{ save(photo: { path: string; name?: string }): Promise<void> }>("PhotoSaver");

/** Fetches a photo. The phone itself does, since not every host lets a page read its photos. */
async function fetchPhoto(url: string): Promise<{ file: string; type: string }> {
  const { href } = new URL(url, location.href); // without blanks and accents, as servers are asked
  const asked = { id: crypto.randomUUID(), method: "GET", url: href, headers: {}, wantsFile: true, follows: true };
  const { status, type, file } = await Requests.send(asked);
  if (file !== undefined && status < 300) return { file, type };
  if (file !== undefined) void Requests.forget({ file });
  throw new Error(`The photo didn't arrive: ${status}`);
}

/** Puts a picture of the page on the phone, which clears such files away by itself, and gives its place. */
async function write(picture: File): Promise<string> {
  const file = { path: picture.name, directory: "CACHE", data: await base64Of(picture) } as const;
  return (await Filesystem.writeFile(file)).uri;
}

/** Both phones answer this when their user keeps the photos closed. */
const isRefused = (failure: unknown) => (failure as { code?: unknown }).code === "accessDenied";

async function keep(photo: { path: string; name?: string }): Promise<boolean> {
  try {
    await (platform === "ios" ? Media.savePhoto({ path: photo.path }) : PhotoSaver.save(photo));
    return true;
  } catch (failure) {
    if (isRefused(failure)) return false;
    throw failure;
  }
}

export async function readPhoto(url: string): Promise<Blob> {
  const { file, type } = await fetchPhoto(url);
  return takeAnswer(file, type);
}

export async function savePhoto(url: string): Promise<boolean> {
  const { file } = await fetchPhoto(url);
  try {
    return await keep({ path: file });
  } finally {
    void Requests.forget({ file });
  }
}

export const savePicture = async (picture: File): Promise<boolean> =>
  keep({ path: await write(picture), name: picture.name.replace(/\.\w+$/, "") });

/** Android 7 and 8 write it above the other apps. */
const shareFile = (path: string, text?: string): Promise<unknown> =>
  // Some apps of an iPhone take an empty text for all that there is.
  Share.share({ files: [path], dialogTitle: t("base.share"), ...(text && { text }) });

/** Fails when the picture can't be written. Share sheets fail in the same way whether they break or are just closed. */
export async function sharePhotoFile(photo: File, text: string): Promise<void> {
  const path = await write(photo);
  await shareFile(path, text).catch((failure: unknown) => log("Not shared", failure));
}

export async function preparePhotoToShare(url: string, name: string): Promise<() => Promise<unknown>> {
  const { file } = await fetchPhoto(url);
  // Android tells no other app what kind of file it is when the name has blanks or accents.
  const shared = { path: removeAccents(name).replace(/[^\w.-]/g, "_"), directory: "CACHE" } as const;
  await Filesystem.deleteFile(shared).catch(() => {}); // that of an earlier time
  await Filesystem.rename({ from: REQUESTS_FOLDER + getFileNameFromPath(file), to: shared.path, directory: "CACHE" });
  const { uri } = await Filesystem.getUri(shared);
  return () => shareFile(uri);
}
