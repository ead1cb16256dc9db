import type { PermissionStatus } from "../permission.ts";
import type { Album, MediaPage, Medium, MediumType } from "./photoLibrary.ts";
import { sampleAlbums, sampleFile, samplePage, samplePermissions, sampleThumbnail } from "./sampleLibrary.ts";

export const requestPermission = async (): Promise<PermissionStatus> => (await samplePermissions()).photos;

export const listAlbums = (type: MediumType): Promise<readonly Album[]> => sampleAlbums(type);

export const firstAlbum = async (type: MediumType): Promise<Album | undefined> => (await listAlbums(type))[0];

export const listMedia = ({ id }: Album, start: number): Promise<MediaPage> => samplePage(id, start);

export const thumbnailUrl = async ({ id }: Medium, size: number): Promise<string> => sampleThumbnail(id, size);

export async function getFile({ id }: Medium): Promise<File> {
  const answer = await fetch(sampleFile(id));
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  const content = await answer.blob();
  return new File([content], id, { type: content.type });
}

export const isThere = ({ id }: Medium): Promise<boolean> =>
  fetch(sampleFile(id), { method: "HEAD" }).then(
    ({ ok }) => ok,
    () => false,
  );
