import { whenSignedOut } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import type { PermissionStatus } from "../permission.ts";
import {
  PAGE_SIZE,
  type Album,
  type DrawThumbnail,
  type MediaPage,
  type Medium,
  type MediumType,
} from "./photoLibrary.ts";
import { pickFiles } from "./pickFiles.ts";
import { sampleAlbums, sampleFile, samplePage, samplePermissions, sampleThumbnail } from "./sampleLibrary.ts";

export const requestPermission = async (): Promise<PermissionStatus> => (await samplePermissions()).photos;

const ACCEPTED: Record<MediumType, string> = { image: "image/*,.heic,.heif", video: "video/*" };

/** The album of the files that the user has picked since the page was opened, or the last one has signed out. */
const PICKED = "picked";

interface Picked {
  readonly medium: Medium;
  readonly file: File;
  /** Drawn when it is first looked at. */
  readonly thumbnail: () => Promise<string>;
}

/** The newest first. */
let picked: readonly Picked[] = [];
/**
 * So many of the oldest were picked by people who have signed out. The album leaves them out, but a post that its author
 * goes on with after the next sign-in still finds its own.
 */
let hidden = 0;
whenSignedOut(() => (hidden = picked.length));

let nextId = 1;

export async function addFiles(
  type: MediumType,
  several: boolean,
  drawThumbnail: DrawThumbnail,
): Promise<readonly Medium[]> {
  const files = await pickFiles({ accept: ACCEPTED[type], multiple: several });
  const added = files.map((file): Picked => {
    let drawn: Promise<string> | undefined;
    return {
      medium: { id: `${PICKED}-${nextId++}`, mediumType: type, mimeType: file.type },
      file,
      thumbnail: () => (drawn ??= drawThumbnail(file).then((picture) => URL.createObjectURL(picture))),
    };
  });
  picked = [...added, ...picked];
  return added.map(({ medium }) => medium);
}

const pickedOf = (type: MediumType) =>
  picked
    .slice(0, picked.length - hidden)
    .map(({ medium }) => medium)
    .filter(({ mediumType }) => mediumType === type);

const find = ({ id }: Medium) => picked.find(({ medium }) => medium.id === id);

export async function listAlbums(mediumType: MediumType): Promise<readonly Album[]> {
  const own = pickedOf(mediumType);
  const album = { id: PICKED, mediumType, name: t("base.this-device"), count: own.length, newest: own[0] };
  return [...(own.length > 0 ? [album] : []), ...(await sampleAlbums(mediumType))];
}

export const firstAlbum = async (type: MediumType): Promise<Album | undefined> => (await listAlbums(type))[0];

export async function listMedia({ id, mediumType }: Album, start: number): Promise<MediaPage> {
  if (id !== PICKED) return samplePage(id, start);
  const media = pickedOf(mediumType);
  return { start, total: media.length, items: media.slice(start, start + PAGE_SIZE) };
}

export async function thumbnailUrl(medium: Medium, size: number): Promise<string> {
  return find(medium)?.thumbnail() ?? sampleThumbnail(medium.id, size);
}

export async function getFile(medium: Medium): Promise<File> {
  const own = find(medium)?.file;
  if (own) return own;
  const answer = await fetch(sampleFile(medium.id));
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  const content = await answer.blob();
  return new File([content], medium.id, { type: content.type });
}

export async function isThere(medium: Medium): Promise<boolean> {
  const own = find(medium)?.file;
  const reading = own ? own.slice(0, 1).arrayBuffer() : fetch(sampleFile(medium.id), { method: "HEAD" });
  return reading.then(
    (answer) => answer instanceof ArrayBuffer || answer.ok,
    () => false,
  );
}
