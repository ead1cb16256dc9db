import type { Medium } from "./data/campaigns.ts";
import type { Person } from "./people.ts";
import { uploaded, type PhotoRecord } from "./records/photo.ts";
import { refuse, user, type Call } from "./server.ts";
import type { World } from "./world.ts";

/** Photos and videos that are sent ahead of what they belong to. */
export interface UploadSession {
  readonly owner: Person;
  readonly medias: Medium[];
  isComplete: boolean;
}

const MIB = 2 ** 20;
const LARGEST = { PHOTO: 15 * MIB, VIDEO: 200 * MIB };

/** How the files begin that browsers can show: JPEG and PNG, WebM and MP4, whose beginning HEIC photos share. */
const BEGINNINGS = {
  PHOTO: /^(\xff\xd8\xff|\x89PNG)/,
  VIDEO: /^(.E\xdf\xa3|.{4}ftyp(?!hei|hev|mif|msf))/s,
};

/** Keeps a file that somebody sent, and says where it lies. */
export function keepFile(world: World, bytes: Uint8Array<ArrayBuffer>, kind: Medium["type"] = "PHOTO"): string {
  if (bytes.length > LARGEST[kind]) refuse("file-size-limit-exceeded");
  const beginning = Buffer.from(bytes.subarray(0, 12)).toString("latin1");
  if (!BEGINNINGS[kind].test(beginning)) refuse(`invalid-${kind.toLowerCase()}`);
  return `/server/uploads/${world.uploads.push(bytes) - 1}`;
}

/** Keeps a picture that came inside a record: as Base64, alone or after its type. */
export const keepPicture = (world: World, base64: string): PhotoRecord =>
  uploaded(keepFile(world, new Uint8Array(Buffer.from(base64.replace(/^data:[^,]*,/, ""), "base64"))));

export const bytesOf = async (sent: File): Promise<Uint8Array<ArrayBuffer>> => new Uint8Array(await sent.arrayBuffer());

/** A session of who asks, which is still open or complete. */
export function uploadSession(call: Call, id: string, { isComplete }: { readonly isComplete: boolean }): UploadSession {
  const me = user(call);
  const session = call.var.world.uploadSessions.get(id);
  if (session?.owner !== me || session.isComplete !== isComplete) refuse("invalid-media-upload-session-id");
  return session;
}

/** What was sent in a session, for whatever names it. Only the first one that does gets it. */
export function takeUploads(call: Call, sessionId: string | null | undefined): Medium[] {
  if (!sessionId) return [];
  const { medias } = uploadSession(call, sessionId, { isComplete: true });
  call.var.world.uploadSessions.delete(sessionId);
  return medias;
}
