import { Capacitor, registerPlugin } from "@capacitor/core";
import { PhotoLibrary, type PhotoLibraryAsset } from "@capgo/capacitor-photo-library";
import { getFileNameFromPath } from "../../core/files.ts";
import { t } from "../../core/texts.ts";
import { askPermission, type PermissionStatus } from "../permission.ts";
import { platform } from "../platform.ts";
import { readPhoneFile } from "../transfer/phoneFile.ts";
import { Filesystem } from "../transfer/phoneFilesystem.ts";
import { newestFirst } from "./newestFirst.ts";
import { PAGE_SIZE, type Album, type MediaPage, type Medium, type MediumType } from "./photoLibrary.ts";

/** Ours: the library's own ones are stretched on Android, and stay as they are when a photo is edited. */
const PhotoThumbnails = registerPlugin<{ get(photo: { id: string; size: number }): Promise<{ url: string }> }>(
  "PhotoThumbnails",
);

/** Ours, for iPhones: the library's own way gives a photo without what its owner has changed, as where it was cropped. */
const PhotoFiles = registerPlugin<{ get(photo: { id: string }): Promise<{ uri: string }> }>("PhotoFiles");

/** Android's library says that it is closed also before anybody was asked. What every plugin there has knows more. */
async function wasDenied(): Promise<boolean> {
  if (platform !== "android") return false;
  const plugin = PhotoLibrary as unknown as { checkPermissions(): Promise<Record<string, string>> };
  return Object.values(await plugin.checkPermissions()).includes("denied");
}

export async function requestPermission(): Promise<PermissionStatus> {
  const ask = async () => {
    const { state } = await PhotoLibrary.requestAuthorization();
    if (state === "authorized") return "granted";
    return state === "limited" ? "limited" : "denied";
  };
  return askPermission(ask, await wasDenied());
}

/** Everything of one kind, which the phone knows without looking through it. */
const EVERYTHING = "";

/** So many at a time are looked through for the albums that they are in. */
const LOOKED_THROUGH = 500;

const load = (type: MediumType, offset: number, limit: number, includeAlbumData = false) =>
  PhotoLibrary.getLibrary({
    includeImages: type === "image",
    includeVideos: type === "video",
    offset,
    limit,
    includeAlbumData,
    // They would all be made before the answer comes.
    thumbnailWidth: 0,
    thumbnailHeight: 0,
  });

const mediumOf = ({ id, fileName, type, width, height, mimeType }: PhotoLibraryAsset): Medium => ({
  id,
  fileName,
  mediumType: type,
  width,
  height,
  mimeType,
});

export async function firstAlbum(mediumType: MediumType): Promise<Album> {
  const { totalCount: count, assets } = await load(mediumType, 0, 1);
  return { id: EVERYTHING, mediumType, name: t("base.recent-media"), count, newest: assets.map(mediumOf)[0] };
}

type Sorted = ReadonlyMap<string, readonly Medium[]>;

/** The library can't be asked for one album, so each photo is asked for its albums. */
async function sortIntoAlbums(type: MediumType): Promise<Sorted> {
  const sorted = new Map<string, Medium[]>();
  for (let offset = 0, hasMore = true; hasMore; offset += LOOKED_THROUGH) {
    const page = await load(type, offset, LOOKED_THROUGH, true);
    for (const asset of page.assets)
      for (const album of asset.albumIds ?? []) sorted.set(album, [...(sorted.get(album) ?? []), mediumOf(asset)]);
    ({ hasMore } = page);
  }
  return sorted;
}

/** What the albums held when they were last listed. */
const lastSorted = new Map<MediumType, Sorted>();

export async function listAlbums(mediumType: MediumType): Promise<readonly Album[]> {
  const [first, { albums }, sorted] = await Promise.all([
    firstAlbum(mediumType),
    PhotoLibrary.getAlbums(),
    sortIntoAlbums(mediumType),
  ]);
  lastSorted.set(mediumType, sorted);
  const names = new Map(albums.map(({ id, title }) => [id, title]));
  const others = [...sorted].map(([id, media]) => {
    return { id, mediumType, name: names.get(id) ?? "", count: media.length, newest: media[0] };
  });
  return [first, ...others];
}

export async function listMedia({ id, mediumType }: Album, start: number): Promise<MediaPage> {
  if (id === EVERYTHING) {
    const { assets, totalCount } = await load(mediumType, start, PAGE_SIZE);
    return { start, total: totalCount, items: assets.map(mediumOf) };
  }
  const media = lastSorted.get(mediumType)?.get(id) ?? [];
  return { start, total: media.length, items: media.slice(start, start + PAGE_SIZE) };
}

const inTurn = newestFirst(4);

export function thumbnailUrl({ id }: Medium, size: number, signal?: AbortSignal): Promise<string> {
  return inTurn(async () => (await PhotoThumbnails.get({ id, size })).url, signal);
}

/** Only what is there can be drawn. */
export const isThere = (medium: Medium): Promise<boolean> =>
  thumbnailUrl(medium, 128).then(
    () => true,
    () => false,
  );

export async function getFile({ id, fileName, mimeType }: Medium): Promise<File> {
  if (platform === "android") {
    // The library's plugin would copy it first, and go on giving that copy after the photo has been edited.
    const [type, number] = id.split(":");
    const uri = `content://media/external/${type === "video" ? "video" : "images"}/media/${number}`;
    return readPhoneFile(Capacitor.convertFileSrc(uri), mimeType, fileName);
  }
  const { uri } = await PhotoFiles.get({ id });
  try {
    return await readPhoneFile(Capacitor.convertFileSrc(uri));
  } finally {
    void Filesystem.deleteFile({ path: getFileNameFromPath(uri), directory: "CACHE" }).catch(() => {});
  }
}
