import * as s from "../../core/schema.ts";
import { settings } from "../../core/settings.ts";
import type { PermissionStatus } from "../permission.ts";

/** The photos that the stand-in server lends a browser, which shows none of its device's. */
const address = (path: string) => `${settings.api_server_url}/server/library${path}`;

const mediumType = s.oneOf(["image", "video"]);

const SampleMedium = s.object({
  id: s.string,
  mediumType,
  width: s.int,
  height: s.int,
  mimeType: s.string,
  created: s.int,
});

const SampleAlbum = s.object({ id: s.string, mediumType, name: s.string, count: s.int, newest: SampleMedium });

const SamplePage = s.object({ start: s.int, total: s.int, items: s.array(SampleMedium) });

const permission = s.oneOf<PermissionStatus>(["granted", "limited", "denied", "permanentlyDenied"]);

/** What the device is to answer when it is asked for its photos or its camera. */
const Permissions = s.object({ photos: permission, camera: permission });

async function ask<Answer>(path: string, answer: s.Schema<Answer>): Promise<Answer> {
  const response = await fetch(address(path));
  if (!response.ok) throw new Error(`The samples didn't come: ${response.status}`);
  return answer.read(await response.json());
}

/** No other server has any, and answers as it likes. */
const whereThere = <Answer>(answer: Promise<Answer>, otherwise: Answer): Promise<Answer> =>
  answer.catch(() => otherwise);

export const samplePermissions = () =>
  whereThere<s.Infer<typeof Permissions>>(ask("/permissions", Permissions), { photos: "granted", camera: "granted" });

export const sampleAlbums = (type: string) =>
  whereThere<readonly s.Infer<typeof SampleAlbum>[]>(ask(`/albums?type=${type}`, s.array(SampleAlbum)), []);

export const samplePage = (album: string, skip: number) =>
  ask(`/albums/${encodeURIComponent(album)}/media?skip=${skip}`, SamplePage);

export const sampleThumbnail = (id: string, size: number): string =>
  address(`/media/${encodeURIComponent(id)}/thumbnail?size=${size}`);

export const sampleFile = (id: string): string => address(`/media/${encodeURIComponent(id)}`);
