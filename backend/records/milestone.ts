import { accountOf } from "../data/campaigns.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import type { Milestone } from "../data/milestones.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { commentsSummary } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { authorRecord, namedUserRecord } from "./person.ts";

/** What names a milestone. */
export const shortMilestoneRecord = ({ id, name, photo, owner }: Milestone) => ({
  id,
  name,
  photo,
  owner: namedUserRecord(owner),
});

/** All of a milestone, as feeds, lists and its own page show it. */
export function milestoneRecord(who: Reader, milestone: Milestone) {
  const { world, viewer } = who;
  const { id, owner, content, campaign, transaction } = milestone;
  const likers = likersOf(milestone);
  return {
    ...shortMilestoneRecord(milestone),
    content,
    createdTime: serverTime(milestone.created),
    milestoneTime: serverTime(milestone.time),
    owner: authorRecord(who, owner),
    saved: world.hasSaved(viewer, id),
    liked: viewer !== undefined && likers.has(viewer.id),
    nbLike: likers.size,
    ...commentsSummary(who, commentsOf(milestone)),
    donateTarget: campaign && shortCampaignRecord(campaign),
    bankAccountTransaction: transaction && lineRecord(who, owner, accountOf(owner).id, transaction),
  };
}
