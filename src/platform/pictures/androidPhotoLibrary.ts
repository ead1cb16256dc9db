import { Capacitor } from "@capacitor/core";
import { PhotoLibrary, type PhotoLibraryAsset } from "@capgo/capacitor-photo-library";
import { t } from "../../core/texts.ts";
import { readPhoneFile } from "../transfer/phoneFile.ts";
import { PAGE_SIZE, type Album, type MediaPage, type Medium, type MediumType } from "./photoLibrary.ts";

export { isThere, requestPermission, thumbnailUrl } from "./phonePhotoLibrary.ts";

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

const mediumOf = ({ id, fileName, type, width, height, mimeType, creationDate }: PhotoLibraryAsset): Medium => ({
  id,
  fileName,
  mediumType: type,
  width,
  height,
  mimeType,
  created: creationDate ? Date.parse(creationDate) : undefined,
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
      for (const album of asset.albumIds ?? []) {
        const media = sorted.get(album) ?? [];
        media.push(mediumOf(asset));
        sorted.set(album, media);
      }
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

/** The library's plugin would copy it first, and go on giving that copy after the photo has been edited. */
export function getFile({ id, fileName, mimeType }: Medium): Promise<File> {
  const [type, number] = id.split(":");
  const uri = `content://media/external/${type === "video" ? "video" : "images"}/media/${number}`;
  return readPhoneFile(Capacitor.convertFileSrc(uri), mimeType, fileName);
}
