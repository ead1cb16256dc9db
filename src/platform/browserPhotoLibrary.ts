import { t } from "../core/texts.ts";
import { newestFirst } from "./newestFirst.ts";
import type { PermissionStatus } from "./permission.ts";
import { PAGE_SIZE, type Album, type MediaPage, type Medium, type MediumType } from "./photoLibrary.ts";
import { pickFiles } from "./pickFiles.ts";
import { sampleAlbums, sampleFile, samplePage, samplePermissions, sampleThumbnail } from "./sampleLibrary.ts";

export const requestPermission = async (): Promise<PermissionStatus> => (await samplePermissions()).photos;

const ACCEPTED: Record<MediumType, string> = { image: "image/*,.heic,.heif", video: "video/*" };

/** The album of the files that the user has picked since the page was opened. */
const PICKED = "picked";

/** By the ids of their media, the newest first. */
let picked: readonly (readonly [Medium, File])[] = [];

let nextId = 1;

export async function addFiles(type: MediumType, several: boolean): Promise<readonly Medium[]> {
  const files = await pickFiles({ accept: ACCEPTED[type], multiple: several });
  const added = files.map(
    (file) => [{ id: `${PICKED}-${nextId++}`, mediumType: type, mimeType: file.type }, file] as const,
  );
  picked = [...added, ...picked];
  return added.map(([medium]) => medium);
}

const pickedOf = (type: MediumType) => picked.map(([medium]) => medium).filter(({ mediumType }) => mediumType === type);

const fileOf = ({ id }: Medium) => picked.find(([medium]) => medium.id === id)?.[1];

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

/** Reading a whole photo takes its time and memory. */
const inTurn = newestFirst(2);

const drawn = new Map<string, Promise<string>>();

async function drawThumbnail(file: File, size: number): Promise<string> {
  const picture = await createImageBitmap(file, { resizeHeight: size, resizeQuality: "medium" });
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext("bitmaprenderer")!.transferFromImageBitmap(picture);
  return URL.createObjectURL(await canvas.convertToBlob({ type: "image/jpeg" }));
}

export async function thumbnailUrl(medium: Medium, size: number, signal?: AbortSignal): Promise<string> {
  const file = fileOf(medium);
  if (!file) return sampleThumbnail(medium.id, size);
  const known = drawn.get(medium.id);
  if (known) return known;
  const drawing = inTurn(() => drawThumbnail(file, size), signal);
  drawn.set(medium.id, drawing);
  drawing.catch(() => drawn.delete(medium.id));
  return drawing;
}

export async function getFile(medium: Medium): Promise<File> {
  const own = fileOf(medium);
  if (own) return own;
  const answer = await fetch(sampleFile(medium.id));
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  const content = await answer.blob();
  return new File([content], medium.id, { type: content.type });
}

export async function isThere(medium: Medium): Promise<boolean> {
  const own = fileOf(medium);
  const reading = own ? own.slice(0, 1).arrayBuffer() : fetch(sampleFile(medium.id), { method: "HEAD" });
  return reading.then(
    (answer) => answer instanceof ArrayBuffer || answer.ok,
    () => false,
  );
}
