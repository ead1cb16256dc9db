import type { Medium } from "../../../platform/pictures/photoLibrary.ts";

/** A photo of the device as it was cropped. One that was shot for it belongs to no album. */
export interface MediumFile {
  readonly medium: Medium;
  readonly file: File;
}

/** A video of the device, or one that was just recorded, with its first picture. */
export interface MediumFileVideo {
  readonly medium?: Medium | undefined;
  readonly file: File;
  readonly thumbnail: File;
}

/** What a shot photo has in the place of a photo of an album. */
export const SHOT: Medium = { id: "-1" };
