import type { PermissionStatus } from "../permission.ts";
import { isPhone } from "../platform.ts";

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
  readonly mediumType?: MediumType | undefined;
  readonly width?: number | undefined;
  readonly height?: number | undefined;
  readonly mimeType?: string | undefined;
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
  addFiles?(type: MediumType, several: boolean, drawThumbnail: DrawThumbnail): Promise<readonly Medium[]>;
}

/** Makes the small picture of a file. */
export type DrawThumbnail = (file: File) => Promise<Blob>;

let loaded: PhotoLibrary | undefined;

const library = async (): Promise<PhotoLibrary> =>
  (loaded ??= await (isPhone ? import("./phonePhotoLibrary.ts") : import("./browserPhotoLibrary.ts")));

/** Asks for access to the photos and videos of the device. Some photos only count as access too. */
export const requestPhotoGalleryPermission = async (): Promise<PermissionStatus> =>
  (await library()).requestPermission();

/** The photos and videos of the device. */
export const PhotoGallery = {
  firstAlbum: async (type: MediumType) => (await library()).firstAlbum(type),
  listAlbums: async (type: MediumType) => (await library()).listAlbums(type),
  listMedia: async (album: Album, skip: number) => (await library()).listMedia(album, skip),
  /** A small still picture whose shorter side has about so many dots. Given up when nobody waits for it any more. */
  thumbnailUrl: async (medium: Medium, size: number, signal?: AbortSignal) =>
    (await library()).thumbnailUrl(medium, size, signal),
  /** False once it has been deleted. */
  isThere: async (medium: Medium) => (await library()).isThere(medium),
  /** The whole photo or video. Fails when it is gone. */
  getFile: async (medium: Medium) => (await library()).getFile(medium),
  /** A browser doesn't show its device's photos: the user picks files, which then stand before all others. */
  needsFiles: !isPhone,
  addFiles: async (type: MediumType, several: boolean, drawThumbnail: DrawThumbnail) =>
    (await library()).addFiles?.(type, several, drawThumbnail) ?? [],
};
