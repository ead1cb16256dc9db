import { accountOf } from "../data/campaigns.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import type { Milestone } from "../data/milestones.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { commentsSummary } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { userRecord } from "./person.ts";

export function milestoneRecord(who: Reader, milestone: Milestone) {
  const { world, viewer, site } = who;
  const { id, owner, name, content, photo, campaign, transaction } = milestone;
  const likers = likersOf(milestone);
  return {
    id,
    name,
    content,
    photo,
    createdTime: serverTime(milestone.created),
    updatedTime: serverTime(milestone.updated),
    milestoneTime: serverTime(milestone.time),
    owner: userRecord(world, viewer, owner),
    permalink: `${site}/milestone/${id}`,
    saved: world.hasSaved(viewer, id),
    liked: viewer !== undefined && likers.has(viewer.id),
    nbLike: likers.size,
    ...commentsSummary(who, commentsOf(milestone)),
    donateTarget: campaign ? shortCampaignRecord(who, campaign) : null,
    bankAccountTransaction: transaction ? lineRecord(who, owner, accountOf(owner).id, transaction) : null,
    deleted: milestone.deleted ?? false,
  };
}
