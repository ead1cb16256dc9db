import { accountOf } from "../data/campaigns.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import { BACKGROUNDS, type Post } from "../data/posts.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { namedCampaignRecord } from "./campaign.ts";
import { commentsSummary } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { authorRecord, namedUserRecord } from "./person.ts";

/** The least that the app takes for a post. */
export function shortPostRecord({ site }: Reader, post: Post) {
  const { id, owner, created, type, medias } = post;
  return {
    id,
    createdTime: serverTime(created),
    owner: namedUserRecord(owner),
    type,
    subType: type === "MEDIA" ? (medias[0]?.type ?? "PHOTO") : null,
    permalink: `${site}/post/${id}`,
    nbLike: likersOf(post).size,
  };
}

/** The same for who has saved it: what it says. */
export function savedPostRecord(who: Reader, post: Post) {
  const { content, medias, link = null } = post;
  return { ...shortPostRecord(who, post), content, medias, link };
}

/** All of a post, as feeds and its own page show it. */
export function postRecord(who: Reader, post: Post) {
  const { world, viewer } = who;
  const { id, owner, campaign, transaction } = post;
  return {
    ...savedPostRecord(who, post),
    owner: authorRecord(who, owner),
    background: BACKGROUNDS.find((each) => each.id === post.backgroundId) ?? null,
    liked: viewer !== undefined && likersOf(post).has(viewer.id),
    saved: world.hasSaved(viewer, id),
    donateTarget: campaign && namedCampaignRecord(campaign),
    ...commentsSummary(who, commentsOf(post)),
    bankAccountTransaction: transaction && lineRecord(who, owner, accountOf(owner).id, transaction),
  };
}
