import { registerPlugin } from "@capacitor/core";
import { Share } from "@capacitor/share";
import { t } from "../core/texts.ts";
import { Filesystem } from "./phoneFilesystem.ts";
import { platform } from "./platform.ts";

interface Album {
  readonly identifier: string;
  readonly name: string;
}

/** The phone's photo library, as far as the app writes to it. */
const Media = registerPlugin<{
  getAlbums(): Promise<{ albums: Album[] }>;
  createAlbum(album: { name: string }): Promise<void>;
  savePhoto(photo: { path: string; albumIdentifier?: string | undefined }): Promise<unknown>;
}>("Media");

/** Android keeps what an app saves in an album of the app's own. */
async function findAlbum(): Promise<string | undefined> {
  const { albums } = await Media.getAlbums();
  return albums.find(({ name }) => name === t("base.app-name"))?.identifier;
}

export async function savePhoto(url: string): Promise<void> {
  if (platform === "ios") {
    await Media.savePhoto({ path: url });
    return;
  }
  if (!(await findAlbum())) await Media.createAlbum({ name: t("base.app-name") });
  await Media.savePhoto({ path: url, albumIdentifier: await findAlbum() });
}

export async function preparePhotoToShare(url: string, path: string): Promise<() => Promise<unknown>> {
  await Filesystem.downloadFile({ url, path, directory: "CACHE" });
  const { uri } = await Filesystem.getUri({ path, directory: "CACHE" });
  return () => Share.share({ files: [uri] });
}
