import { Capacitor, registerPlugin } from "@capacitor/core";
import { checkSize, getFileNameFromPath } from "../../core/files.ts";
import { t } from "../../core/texts.ts";
import { readPhoneFile } from "../transfer/phoneFile.ts";
import { Filesystem } from "../transfer/phoneFilesystem.ts";
import { PAGE_SIZE, type Album, type MediaPage, type Medium, type MediumType } from "./photoLibrary.ts";

export { isThere, requestPermission, thumbnailUrl } from "./phonePhotoLibrary.ts";

interface AppleAlbum {
  readonly id: string;
  readonly name: string;
  readonly count: number;
  /** The id of its newest photo or video. */
  readonly newest: string;
}

/** Ours: the photo library's plugin asks each photo for its albums, one after the other. */
const PhotoAlbums = registerPlugin<{
  list(wanted: { type: MediumType }): Promise<{ albums: readonly AppleAlbum[] }>;
  open(wanted: { id: string; type: MediumType; start: number; count: number }): Promise<{
    ids: readonly string[];
    /** When each was taken, in milliseconds; 0 where the phone doesn't know. */
    created: readonly number[];
    total: number;
  }>;
}>("PhotoAlbums");

/** Ours: that plugin gives a photo without what its owner has changed, as where it was cropped. */
const PhotoFiles = registerPlugin<{
  /** Nothing when the phone doesn't tell it. */
  getSize(photo: { id: string }): Promise<{ size?: number }>;
  get(photo: { id: string }): Promise<{ uri: string }>;
}>("PhotoFiles");

/** Names no album. */
const EVERYTHING = "";

export async function firstAlbum(mediumType: MediumType): Promise<Album> {
  const { ids, total: count } = await PhotoAlbums.open({ id: EVERYTHING, type: mediumType, start: 0, count: 1 });
  const [newest] = ids.map((id): Medium => ({ id, mediumType }));
  return { id: EVERYTHING, mediumType, name: t("base.recent-media"), count, newest };
}

export async function listAlbums(mediumType: MediumType): Promise<readonly Album[]> {
  const [first, { albums }] = await Promise.all([firstAlbum(mediumType), PhotoAlbums.list({ type: mediumType })]);
  return [
    first,
    ...albums.map(({ newest, ...album }) => ({ ...album, mediumType, newest: { id: newest, mediumType } })),
  ];
}

export async function listMedia({ id, mediumType }: Album, start: number): Promise<MediaPage> {
  const { ids, created, total } = await PhotoAlbums.open({ id, type: mediumType, start, count: PAGE_SIZE });
  const items = ids.map((medium, at) => ({ id: medium, mediumType, created: created[at] || undefined }));
  return { start, total, items };
}

export async function getFile({ id }: Medium): Promise<File> {
  checkSize((await PhotoFiles.getSize({ id })).size ?? 0);
  const { uri } = await PhotoFiles.get({ id });
  try {
    return await readPhoneFile(Capacitor.convertFileSrc(uri));
  } finally {
    void Filesystem.deleteFile({ path: getFileNameFromPath(uri), directory: "CACHE" }).catch(() => {});
  }
}
