import { accountOf } from "../data/campaigns.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import { BACKGROUNDS, type Post } from "../data/posts.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { commentsSummary } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { userRecord } from "./person.ts";

export function postRecord(who: Reader, post: Post) {
  const { world, viewer, site } = who;
  const { id, owner, created, type, content, medias, link = null, campaign, transaction } = post;
  const likers = likersOf(post);
  return {
    id,
    createdTime: serverTime(created),
    owner: userRecord(world, viewer, owner),
    content,
    type,
    background: BACKGROUNDS.find((each) => each.id === post.backgroundId) ?? null,
    medias,
    permalink: `${site}/post/${id}`,
    liked: viewer !== undefined && likers.has(viewer.id),
    link,
    hidden: false,
    deleted: post.deleted ?? false,
    saved: world.hasSaved(viewer, id),
    nbLike: likers.size,
    donateTarget: campaign ? shortCampaignRecord(who, campaign) : null,
    ...commentsSummary(who, commentsOf(post)),
    subType: type === "MEDIA" ? (medias[0]?.type ?? "PHOTO") : null,
    bankAccountTransaction: transaction ? lineRecord(who, owner, accountOf(owner).id, transaction) : null,
  };
}
