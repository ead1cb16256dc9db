import * as s from "../../src/core/schema.ts";
import { BACKGROUNDS } from "../data/posts.ts";
import { postRecord } from "../records/post.ts";
import { reader } from "../reader.ts";
import { body, exactly, orNull } from "../sent.ts";
import { refuse, user, type Backend } from "../server.ts";
import { findLine } from "../statements.ts";
import { named, owned } from "../things.ts";
import { takeUploads } from "../uploads.ts";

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
  removeMediaIds: orNull(s.array(s.string)),
  mediaUpdates: orNull(s.array(exactly({ id: s.string, caption: orNothing }))),
};

export function posts(backend: Backend): void {
  backend.get(`${POST}/background`, (call) => {
    user(call);
    return call.json(BACKGROUNDS);
  });

  backend.get(`${POST}/:id`, (call) => call.json(postRecord(reader(call), named(call, "post"))));

  backend.put(`${POST}/:id`, async (call) => {
    const edited = owned(call, "post");
    const sent = await body(call, POST_REQUEST);
    const { removeMediaIds, mediaUpdates } = sent;
    edited.content = sent.content || null;
    if (sent.backgroundId) edited.backgroundId = sent.backgroundId;
    edited.campaign = sent.donateTargetId ? named(call, "donate-target", sent.donateTargetId) : null;
    edited.transaction = sent.bankAccountTransactionId
      ? (findLine(call.var.world, edited.owner, sent.bankAccountTransactionId) ?? refuse("invalid-transaction-id"))
      : null;
    const kept = edited.medias.filter(({ id }) => !removeMediaIds?.includes(id));
    edited.medias = [...kept, ...takeUploads(call, sent.mediaUploadSessionId)];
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
