import { t } from "../../core/texts.ts";
import type { PermissionStatus } from "../permission.ts";
import { isPhone, platform } from "../platform.ts";
import { addFiles, findPicked, pickedOf } from "./pickedFiles.ts";

export type MediumType = "image" | "video";

export interface Album {
  readonly id: string;
  /** What it was listed for. An album may hold both. */
  readonly mediumType: MediumType;
  readonly name: string;
  readonly count: number;
  /** Stands for the album. */
  readonly newest?: Medium | undefined;
}

/** One photo or video of the device. */
export interface Medium {
  readonly id: string;
  readonly fileName?: string | undefined;
  readonly mediumType?: MediumType | undefined;
  readonly width?: number | undefined;
  readonly height?: number | undefined;
  readonly mimeType?: string | undefined;
  /** When it was taken, in milliseconds. */
  readonly created?: number | undefined;
}

/** So many media of an album, the newest first. */
export interface MediaPage {
  readonly start: number;
  readonly total: number;
  readonly items: readonly Medium[];
}

export const PAGE_SIZE = 40;

/** How one kind of device does it. */
export interface PhotoLibrary {
  requestPermission(): Promise<PermissionStatus>;
  /** The album that is shown at first, known sooner than all of them. */
  firstAlbum(type: MediumType): Promise<Album | undefined>;
  /** Those that hold something of the kind. */
  listAlbums(type: MediumType): Promise<readonly Album[]>;
  listMedia(album: Album, skip: number): Promise<MediaPage>;
  thumbnailUrl(medium: Medium, size: number, signal?: AbortSignal): Promise<string>;
  isThere(medium: Medium): Promise<boolean>;
  getFile(medium: Medium): Promise<File>;
}

/** Makes the small picture of a file. */
export type DrawThumbnail = (file: File) => Promise<Blob>;

const LIBRARIES: Record<typeof platform, () => Promise<PhotoLibrary>> = {
  android: () => import("./androidPhotoLibrary.ts"),
  ios: () => import("./applePhotoLibrary.ts"),
  browser: () => import("./browserPhotoLibrary.ts"),
};

let loaded: PhotoLibrary | undefined;

const library = async (): Promise<PhotoLibrary> => (loaded ??= await LIBRARIES[platform]());

/** Asks for access to the photos and videos of the device. Some photos only count as access too. */
export const requestPhotoGalleryPermission = async (): Promise<PermissionStatus> =>
  (await library()).requestPermission();

/** The album of the files that the user has picked. */
const PICKED = "picked";

function pickedAlbum(mediumType: MediumType): Album {
  const { length: count, 0: newest } = pickedOf(mediumType);
  return { id: PICKED, mediumType, name: t("base.this-device"), count, newest };
}

/** A browser doesn't show its device's photos: the user picks files, which then stand before all others. */
const needsFiles = !isPhone;

const ownAlbums = (type: MediumType) => (needsFiles && pickedOf(type).length > 0 ? [pickedAlbum(type)] : []);

/** The photos and videos of the device. */
export const PhotoGallery = {
  firstAlbum: async (type: MediumType) => ownAlbums(type)[0] ?? (await library()).firstAlbum(type),
  async listAlbums(type: MediumType): Promise<readonly Album[]> {
    return [...ownAlbums(type), ...(await (await library()).listAlbums(type))];
  },
  async listMedia(album: Album, start: number): Promise<MediaPage> {
    if (album.id !== PICKED) return (await library()).listMedia(album, start);
    const media = pickedOf(album.mediumType);
    return { start, total: media.length, items: media.slice(start, start + PAGE_SIZE) };
  },
  /** A small still picture whose shorter side has about so many dots. Given up when nobody waits for it any more. */
  thumbnailUrl: async (medium: Medium, size: number, signal?: AbortSignal) =>
    findPicked(medium)?.thumbnail() ?? (await library()).thumbnailUrl(medium, size, signal),
  /** False once it has been deleted. */
  async isThere(medium: Medium): Promise<boolean> {
    const reading = findPicked(medium)?.file.slice(0, 1).arrayBuffer();
    if (!reading) return (await library()).isThere(medium);
    return reading.then(
      () => true,
      () => false,
    );
  },
  /** The whole photo or video. Fails when it is gone. */
  getFile: async (medium: Medium) => findPicked(medium)?.file ?? (await library()).getFile(medium),
  needsFiles,
  /** All that there is where the user keeps the device's photos from the app. */
  pickedAlbum,
  addFiles,
};
