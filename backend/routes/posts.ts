import { BACKGROUNDS } from "../data/posts.ts";
import { postRecord } from "../records/post.ts";
import { takeUploads } from "./media.ts";
import { reader } from "../reader.ts";
import { body, refuse, user, type Backend } from "../server.ts";
import { named, owned } from "../things.ts";

const POST = "/api/frontend/post";

interface PostRequest {
  content: string | null;
  link: string | null;
  backgroundId: string | null;
  mediaUploadSessionId: string | null;
  donateTargetId: string | null;
  removeMediaIds: string[] | null;
  mediaUpdates: { id: string; caption: string | null }[] | null;
}

export function posts(backend: Backend): void {
  backend.get(`${POST}/background`, (call) => {
    user(call);
    return call.json(BACKGROUNDS);
  });

  backend.get(`${POST}/:id`, (call) => call.json(postRecord(reader(call), named(call, "post"))));

  backend.put(`${POST}/:id`, async (call) => {
    const edited = owned(call, "post");
    const sent = await body<PostRequest>(call);
    const { removeMediaIds, mediaUpdates } = sent;
    edited.content = sent.content || null;
    if (sent.backgroundId) edited.backgroundId = sent.backgroundId;
    edited.campaign = sent.donateTargetId ? named(call, "donate-target", sent.donateTargetId) : null;
    const kept = edited.medias.filter(({ id }) => !removeMediaIds?.includes(id));
    edited.medias = [...kept, ...takeUploads(call.var.world, sent.mediaUploadSessionId)];
    for (const { id, caption } of mediaUpdates ?? []) {
      const medium = edited.medias.find((each) => each.id === id) ?? refuse("invalid-media-id");
      medium.caption = caption;
    }
    return call.json(postRecord(reader(call), edited));
  });

  backend.delete(`${POST}/:id`, (call) => {
    owned(call, "post").deleted = true;
    return call.json({});
  });
}
