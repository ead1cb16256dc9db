import { whenSignedOut } from "../../core/server/session.ts";
import type { DrawThumbnail, Medium, MediumType } from "./photoLibrary.ts";
import { pickFiles } from "./pickFiles.ts";

const ACCEPTED: Record<MediumType, string> = { image: "image/*,.heic,.heif", video: "video/*" };

interface Picked {
  readonly medium: Medium;
  readonly file: File;
  /** Drawn when it is first looked at. */
  readonly thumbnail: () => Promise<string>;
}

/** What the user has picked since the app was opened, the newest first. */
let picked: readonly Picked[] = [];
/**
 * So many of the oldest were picked by people who have signed out. They aren't listed, but a post that its author goes on
 * with after the next sign-in still finds its own.
 */
let hidden = 0;
whenSignedOut(() => (hidden = picked.length));

let nextId = 1;

/** Lets the user pick files in the device's own way, for which the app needs no permission. */
export async function addFiles(
  type: MediumType,
  several: boolean,
  drawThumbnail: DrawThumbnail,
): Promise<readonly Medium[]> {
  const files = await pickFiles({ accept: ACCEPTED[type], multiple: several });
  const added = files.map((file): Picked => {
    let drawn: Promise<string> | undefined;
    return {
      medium: { id: `picked-${nextId++}`, mediumType: type, mimeType: file.type, created: file.lastModified },
      file,
      thumbnail: () => (drawn ??= drawThumbnail(file).then((picture) => URL.createObjectURL(picture))),
    };
  });
  picked = [...added, ...picked];
  return added.map(({ medium }) => medium);
}

export const pickedOf = (type: MediumType): readonly Medium[] =>
  picked
    .slice(0, picked.length - hidden)
    .map(({ medium }) => medium)
    .filter(({ mediumType }) => mediumType === type);

export const findPicked = ({ id }: Medium): Picked | undefined => picked.find(({ medium }) => medium.id === id);
