import { randomUUID } from "node:crypto";
import * as s from "../../../src/core/schema.ts";
import { attached } from "../../attached.ts";
import { BACKGROUNDS, webPage, type Post } from "../../data/posts.ts";
import { tellFollowers } from "../../notices/telling.ts";
import { reader } from "../../reader.ts";
import { postRecord } from "../../records/post.ts";
import { body, exactly, orNull, query, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, owned } from "../../things.ts";
import { takeUploads } from "../../uploads.ts";

const POST = "/api/frontend/post";

const orNothing = orNull(s.string);

const POST_REQUEST = {
  content: orNothing,
  type: s.string,
  link: orNothing,
  backgroundId: orNothing,
  mediaUploadSessionId: orNothing,
  donateTargetId: orNothing,
  bankAccountTransactionId: orNothing,
};

const EDIT_REQUEST = {
  ...POST_REQUEST,
  removeMediaIds: orNull(s.array(s.string)),
  mediaUpdates: orNull(s.array(exactly({ id: s.string, caption: orNothing }))),
};

const LONGEST_TEXT = { BACKGROUND: 250, LINK: 7000, MEDIA: 7000 };
const LONGEST_CAPTION = 255;

function previewOf(link: string | null | undefined) {
  if (!link) return refuse("invalid-param");
  if (!/^https?:/.test(link) || !URL.canParse(link)) return refuse("invalid-link");
  return webPage(link) ?? refuse("can-not-preview-link");
}

/** What a post of that kind says, checked. */
function said(type: keyof typeof LONGEST_TEXT, sent: Sent<typeof POST_REQUEST>): Pick<Post, "content"> & Partial<Post> {
  const content = sent.content || null;
  if (content && content.length > LONGEST_TEXT[type]) refuse("invalid-content");
  if (type === "LINK") return { content, link: previewOf(sent.link) };
  if (type === "MEDIA") return { content };
  if (!content?.trim()) refuse("invalid-content");
  const { backgroundId } = sent;
  if (backgroundId && !BACKGROUNDS.some(({ id }) => id === backgroundId)) refuse("invalid-background-id");
  return { content, backgroundId };
}

/** What followers are told. */
const TOLD = {
  BACKGROUND: "đã đăng một bài viết mới",
  LINK: "đã chia sẻ một liên kết",
  MEDIA: "đã đăng ảnh hoặc video mới",
} as const satisfies Record<keyof typeof LONGEST_TEXT, string>;

const isPosted = (type: string): type is keyof typeof LONGEST_TEXT => Object.hasOwn(LONGEST_TEXT, type);

export function posts(backend: Backend): void {
  const answer = (call: Call, post: Post) => call.json(postRecord(reader(call), post));

  backend.get(`${POST}/background`, (call) => {
    user(call);
    return call.json(BACKGROUNDS);
  });

  backend.post(`${POST}/get-link-metadata`, async (call) => {
    user(call);
    const { title, photo, description } = previewOf((await body(call, { link: s.nullish(s.string) })).link);
    return call.json({ title, image: photo, description });
  });

  backend.post(POST, async (call) => {
    const owner = user(call);
    const { subType } = query(call, { subType: s.optional(s.oneOf(["VIDEO", "PHOTO"])) });
    const sent = await body(call, POST_REQUEST);
    const { type } = sent;
    if (!isPosted(type)) return refuse("invalid-param");
    const about = { ...said(type, sent), ...attached(call, sent) };
    const medias = takeUploads(call, sent.mediaUploadSessionId);
    const kinds = new Set(medias.map((medium) => medium.type));
    if (type === "MEDIA" && !(kinds.size === 1 && kinds.has(subType ?? "PHOTO")))
      return refuse("invalid-media-upload-session-id");
    const post: Post = { id: randomUUID(), owner, created: Date.now(), type, medias, ...about };
    call.var.world.content.posts.unshift(post);
    const multimediaNumber = String(medias.length);
    tellFollowers(call, { type: `USER_FOLLOW_ADD_${type}`, postId: post.id, multimediaNumber }, TOLD[type]);
    return answer(call, post);
  });

  backend.get(`${POST}/:id`, (call) => {
    query(call, { checkParam: s.optional(s.boolean) });
    return answer(call, named(call, "post"));
  });

  backend.put(`${POST}/:id`, async (call) => {
    const edited = owned(call, "post");
    const sent = await body(call, EDIT_REQUEST);
    const { removeMediaIds, mediaUpdates } = sent;
    // People's new profile photos are posts as well, of which they can only change the text.
    Object.assign(edited, said(isPosted(edited.type) ? edited.type : "MEDIA", sent), attached(call, sent));
    const kept = edited.medias.filter(({ id }) => !removeMediaIds?.includes(id));
    edited.medias = [...kept, ...takeUploads(call, sent.mediaUploadSessionId)];
    for (const { id, caption } of mediaUpdates ?? []) {
      const medium = edited.medias.find((each) => each.id === id) ?? refuse("invalid-media-id");
      if (caption && caption.length > LONGEST_CAPTION) refuse("invalid-param");
      medium.caption = caption;
    }
    return answer(call, edited);
  });

  backend.delete(`${POST}/:id`, (call) => {
    owned(call, "post").deleted = true;
    return call.json({});
  });
}
