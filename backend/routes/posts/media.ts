import { randomUUID } from "node:crypto";
import * as s from "../../../src/core/schema.ts";
import type { Medium } from "../../data/campaigns.ts";
import type { Post } from "../../data/posts.ts";
import { reader } from "../../reader.ts";
import { photo, uploaded } from "../../records/photo.ts";
import { body, file, form, query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { visible } from "../../things.ts";
import { bytesOf, keepFile, uploadSession } from "../../uploads.ts";

const MEDIA = "/api/frontend/media";

/** Photos and videos, which are sent ahead of what they belong to. */
export function media(backend: Backend): void {
  const openSession = (call: Call) => uploadSession(call, call.req.param("id") ?? "", { isComplete: false });

  backend.post(`${MEDIA}/session/init-upload`, async (call) => {
    const owner = user(call);
    await body(call, { type: s.oneOf(["POST", "DONATE_TARGET"]) });
    const id = randomUUID();
    call.var.world.uploadSessions.set(id, { owner, medias: [], isComplete: false });
    return call.json({ id });
  });

  const answer = (call: Call, { id }: Medium) =>
    call.json({ ...(call.var.world.switches.namesFiles && { id }), sessionUploadId: call.req.param("id") });

  const addPhoto = async (call: Call, sent: File, more: Partial<Medium> = {}) => {
    const { medias } = openSession(call);
    const url = keepFile(call.var.world, await bytesOf(sent));
    const id = randomUUID();
    const medium: Medium = { id, type: "PHOTO", urls: uploaded(url), ratio: null, caption: null, ...more };
    medias.push(medium);
    return answer(call, medium);
  };

  for (const step of ["upload", "upload-photo-general"]) {
    backend.post(`${MEDIA}/session/:id/${step}`, async (call) => {
      const { media: sent, caption = null } = await form(call, { media: file, caption: s.optional(s.string) });
      return addPhoto(call, sent, { caption });
    });
  }
  backend.post(`${MEDIA}/session/:id/upload-file`, async (call) => addPhoto(call, (await form(call, { file })).file));
  backend.post(`${MEDIA}/session/:id/upload-photo-message`, async (call) => {
    const { ratio } = query(call, { ratio: s.number });
    return addPhoto(call, (await form(call, { media: file })).media, { ratio: String(ratio) });
  });

  backend.post(`${MEDIA}/session/:id/upload-video`, async (call) => {
    const { media: sent } = await form(call, { media: file });
    const { medias } = openSession(call);
    const id = randomUUID();
    const video = keepFile(call.var.world, await bytesOf(sent), "VIDEO");
    // Until its cover comes, the server draws one.
    const medium: Medium = { id, type: "VIDEO", video, urls: photo(`video-${id}`), ratio: null, caption: null };
    medias.push(medium);
    return answer(call, medium);
  });
  backend.post(`${MEDIA}/session/:id/upload-photo`, async (call) => {
    const { mediaId, ratio } = query(call, { mediaId: s.string, ratio: s.number });
    const { media: sent } = await form(call, { media: file });
    const { medias } = openSession(call);
    const index = medias.findIndex(({ id, type }) => id === mediaId && type === "VIDEO");
    const video = medias[index] ?? refuse("invalid-media-id");
    const urls = uploaded(keepFile(call.var.world, await bytesOf(sent)));
    medias[index] = { ...video, urls, ratio: String(ratio) };
    return answer(call, video);
  });

  for (const step of ["complete-upload", "complete-upload-file"]) {
    backend.post(`${MEDIA}/session/:id/${step}`, (call) => {
      openSession(call).isComplete = true;
      return call.json({});
    });
  }

  /** The post that a photo of the signed-in user's belongs to. */
  const ownPost = (call: Call) => {
    const me = user(call);
    const isMine = ({ id }: Medium) => id === call.req.param("id");
    return visible(reader(call), "post").find(({ owner, medias }) => owner === me && medias.some(isMine));
  };

  /** Whether a post tells of the picture that its owner still has. */
  const isNewest = (call: Call, post: Post | undefined) =>
    visible(reader(call), "post").find(({ owner, type }) => owner === post?.owner && type === post.type) === post;

  backend.get(`${MEDIA}/:id/check-info`, (call) => {
    const post = ownPost(call);
    const banner = post?.type === "UPDATE_BANNER_PHOTO";
    const profile = post?.type === "UPDATE_PROFILE_PHOTO";
    return call.json({
      banner,
      currentBanner: banner && isNewest(call, post),
      profile,
      currentProfile: profile && isNewest(call, post),
      lastPhoto: post?.medias.length === 1,
    });
  });

  backend.delete(`${MEDIA}/:id`, (call) => {
    const post = ownPost(call) ?? refuse("invalid-media-id");
    if (post.type === "UPDATE_PROFILE_PHOTO" && isNewest(call, post)) post.owner.profilePhoto = "default";
    if (post.type === "UPDATE_BANNER_PHOTO" && isNewest(call, post)) post.owner.bannerPhoto = "default";
    post.medias = post.medias.filter(({ id }) => id !== call.req.param("id"));
    // A post of photos is nothing without them.
    if (post.medias.length === 0) post.deleted = true;
    return call.json({});
  });
}
