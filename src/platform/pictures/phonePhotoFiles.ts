import { Capacitor, registerPlugin } from "@capacitor/core";
import type { FileTransferPlugin } from "@capacitor/file-transfer";
import { Share } from "@capacitor/share";
import { readAsAddress } from "../../core/files.ts";
import { log } from "../../core/log.ts";
import { t } from "../../core/texts.ts";
import { platform } from "../platform.ts";
import { readPhoneFile } from "../transfer/phoneFile.ts";
import { base64Of, Filesystem } from "../transfer/phoneFilesystem.ts";

const FileTransfer = registerPlugin<FileTransferPlugin>("FileTransfer");

/** The iPhone's photo library, as far as the app writes to it. */
const Media = registerPlugin<{ savePhoto(photo: { path: string }): Promise<unknown> }>("Media");

/** Ours: on Android that plugin's photos would go with the app. */
const PhotoSaver = registerPlugin<{ save(photo: { path: string; name?: string }): Promise<void> }>("PhotoSaver");

/** Fetches a photo and gives its place on the phone, which clears such files away by itself. */
async function download(url: string, name: string): Promise<string> {
  const file = { path: name, directory: "CACHE" } as const;
  await Filesystem.deleteFile(file).catch(() => {}); // that of an earlier time
  const { uri: path } = await Filesystem.getUri(file);
  await FileTransfer.downloadFile({ url, path });
  return path;
}

/** Puts a picture of the page there too. */
async function write(picture: File): Promise<string> {
  const file = { path: picture.name, directory: "CACHE" } as const;
  await Filesystem.writeFile({ ...file, data: await base64Of(picture) });
  return (await Filesystem.getUri(file)).uri;
}

/** The phone fetches it, since not every host lets a page read its photos. */
export async function readPhoto(url: string, name: string): Promise<Blob> {
  // Those of several people can have the same name. Its ending tells what kind of picture it is.
  const path = crypto.randomUUID() + (/\.\w+$/.exec(name)?.[0] ?? "");
  try {
    return await readPhoneFile(Capacitor.convertFileSrc(await download(url, path)));
  } finally {
    void Filesystem.deleteFile({ path, directory: "CACHE" }).catch(() => {});
  }
}

export async function savePhoto(url: string, name: string): Promise<void> {
  if (platform === "ios") await Media.savePhoto({ path: url });
  else await PhotoSaver.save({ path: await download(url, name) });
}

/** What the iPhone's photo library answers when the user keeps it closed. */
const isRefused = (failure: unknown) => (failure as { code?: unknown }).code === "accessDenied";

export async function savePicture(picture: File): Promise<boolean> {
  if (platform === "ios") {
    return Media.savePhoto({ path: await readAsAddress(picture) }).then(
      () => true,
      (failure: unknown) => {
        if (isRefused(failure)) return false;
        throw failure;
      },
    );
  }

  const path = await write(picture);
  // The system asks up to Android 10. Later ones need no permission for this, and Android 10 does without it.
  const { publicStorage } = await Filesystem.requestPermissions();
  try {
    await PhotoSaver.save({ path, name: picture.name.replace(/\.\w+$/, "") });
    return true;
  } catch (failure) {
    if (publicStorage === "denied") return false;
    throw failure;
  }
}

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
  const path = await download(url, name);
  return () => shareFile(path);
}
