/*
 * Receives files before the post or campaign they are meant for exists. A client opens a session,
 * adds files to it and later names the session elsewhere, where `takeUploads` hands over the list
 * and ends the session. The bytes go into the world's `uploads`, and the session holds only
 * descriptions with their URLs. The last two routes deal with photos that already belong to a post
 * of the signed-in user.
 */
import * as s from "../../src/core/schema.ts";
import { randomUUID } from "node:crypto";
import type { Medium } from "../data/campaigns.ts";
import { uploaded } from "../records.ts";
import { reader } from "../reader.ts";
import { body, file, form } from "../sent.ts";
import { refuse, user, type Backend, type Call } from "../server.ts";
import { visible } from "../things.ts";
import type { World } from "../world.ts";

const MEDIA = "/api/frontend/media";
const LARGEST = 15 * 2 ** 20;

/** Keeps a file that somebody sent, and says where it lies. */
export async function keepFile(world: World, sent: File): Promise<string> {
  // Both checks use the declared size, before the content is read into memory. A file of exactly
  // `LARGEST` bytes passes.
  if (sent.size === 0) refuse("invalid-photo");
  if (sent.size > LARGEST) refuse("file-size-limit-exceeded");
  // `push` returns the new length, so the first file gets 0. The number is a place in the list, so
  // entries must not be removed or reordered, or old URLs would lead to other files.
  return `/server/uploads/${world.uploads.push(new Uint8Array(await sent.arrayBuffer())) - 1}`;
}

/** What was sent in a session, for whatever names it. */
export function takeUploads(world: World, sessionId: string | null | undefined): Medium[] {
  if (!sessionId) return [];
  // A session can be taken once: naming it again is refused like an unknown one.
  const medias = world.uploadSessions.get(sessionId) ?? refuse("invalid-media-upload-session-id");
  world.uploadSessions.delete(sessionId);
  return medias;
}

/** Photos and videos that are sent ahead of what they belong to. */
export function media(backend: Backend): void {
  const session = (call: Call) => {
    // Called only to insist on a signed-in user.
    user(call);
    return call.var.world.uploadSessions.get(call.req.param("id") ?? "") ?? refuse("invalid-media-upload-session-id");
  };

  backend.post(`${MEDIA}/session/init-upload`, async (call) => {
    user(call);
    await body(call, { type: s.oneOf(["POST", "DONATE_TARGET"]) });
    const id = randomUUID();
    // The empty list is what tells an open session without files from an unknown one.
    call.var.world.uploadSessions.set(id, []);
    return call.json({ id });
  });

  const add = async (call: Call, sent: File, caption: string | null = null) => {
    // Looked up before the file is kept, so an unknown session leaves no bytes behind.
    const medias = session(call);
    const url = await keepFile(call.var.world, sent);
    const isVideo = sent.type.startsWith("video/");
    const medium: Medium = {
      id: randomUUID(),
      type: isVideo ? "VIDEO" : "PHOTO",
      urls: uploaded(url),
      ratio: null,
      caption,
      ...(isVideo && { video: url }),
    };
    medias.push(medium);
    return call.json(medium);
  };

  for (const path of ["upload", "upload-photo-general"]) {
    backend.post(`${MEDIA}/session/:id/${path}`, async (call) => {
      const { media: sent, caption } = await form(call, { media: file, caption: s.optional(s.string) });
      return add(call, sent, caption);
    });
  }
  // This path calls its field `file` and sends no caption, so the caption is null.
  backend.post(`${MEDIA}/session/:id/upload-file`, async (call) => add(call, (await form(call, { file })).file));
  for (const path of ["complete-upload", "complete-upload-file"]) {
    // Completing only counts. The session stays open until something takes its files.
    backend.post(`${MEDIA}/session/:id/${path}`, (call) => call.json({ count: session(call).length }));
  }

  /** The post that a photo of the signed-in user's belongs to. */
  const ownPost = (call: Call) => {
    const me = user(call);
    const isMine = ({ id }: Medium) => id === call.req.param("id");
    return visible(reader(call), "post").find(({ owner, medias }) => owner === me && medias.some(isMine));
  };

  backend.get(`${MEDIA}/:id/check-info`, (call) => {
    const post = ownPost(call);
    // The first match is the current picture only as long as `visible` lists the newest posts
    // first.
    const newest = (type: string) =>
      visible(reader(call), "post").find((each) => each.owner === post?.owner && each.type === type) === post;
    // If no post of the user's has the photo, `post` is undefined and all five answers are false.
    const banner = post?.type === "UPDATE_BANNER_PHOTO";
    const profile = post?.type === "UPDATE_PROFILE_PHOTO";
    return call.json({
      banner,
      currentBanner: banner && newest("UPDATE_BANNER_PHOTO"),
      profile,
      currentProfile: profile && newest("UPDATE_PROFILE_PHOTO"),
      lastPhoto: post?.medias.length === 1,
    });
  });

  backend.delete(`${MEDIA}/:id`, (call) => {
    const post = ownPost(call) ?? refuse("invalid-media-id");
    // Only the post's list changes: the bytes stay in `uploads`.
    post.medias = post.medias.filter(({ id }) => id !== call.req.param("id"));
    // A post of photos is nothing without them.
    if (post.medias.length === 0) post.deleted = true;
    return call.json({});
  });
}
