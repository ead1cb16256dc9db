import * as s from "../../../src/core/schema.ts";
import { serverTime } from "../../data/times.ts";
import { countedPage, pageByCursor, pageByNumber } from "../../pages.ts";
import { reader, type Reader } from "../../reader.ts";
import { shortCampaignRecord } from "../../records/campaign.ts";
import { shortEventRecord } from "../../records/event.ts";
import { shortMilestoneRecord } from "../../records/milestone.ts";
import { savedPostRecord } from "../../records/post.ts";
import { query } from "../../sent.ts";
import { refuse, user, type Backend } from "../../server.ts";
import { visible } from "../../things.ts";
import type { Save } from "../../world.ts";
import { feedFor } from "../posts/feed.ts";

const USER = "/api/frontend/user";

/** What somebody saved, as its own kind carries it; nothing once it is gone. */
function savedThing(who: Reader, { thingId }: Save) {
  const isIt = ({ id }: { id: string }) => id === thingId;
  const post = visible(who, "post").find(isIt);
  if (post) return { post: savedPostRecord(who, post) };
  const campaign = visible(who, "donate-target").find(isIt);
  if (campaign)
    return {
      donateTarget: { ...shortCampaignRecord(campaign), permalink: `${who.site}/donate-target/${campaign.id}` },
    };
  const event = visible(who, "event").find(isIt);
  if (event) return { eventFrontendDto: shortEventRecord(event) };
  const milestone = visible(who, "milestone").find(isIt);
  return milestone && { milestoneFrontendDto: shortMilestoneRecord(milestone) };
}

/** What a person's page shows of what they made, and what only they see of what they keep. */
export function userPages(backend: Backend): void {
  backend.get("/api/frontend/feed/user/v1", (call) => {
    const who = reader(call);
    const { userId } = query(call, { userId: s.string, video: s.oneOf([1]) });
    const owner = who.world.person(userId) ?? refuse("invalid-user-id");
    const theirs = feedFor(who).filter((item) => item.owner === owner);
    const page = pageByNumber(
      call,
      theirs.toSorted((a, b) => (b.created ?? b.time) - (a.created ?? a.time)),
      5,
    );
    return call.json({ ...page, list: page.list.map(({ record }) => record()) });
  });

  backend.get(`${USER}/:id/medias`, (call) => {
    const who = reader(call);
    const owner = who.world.person(call.req.param("id")) ?? refuse("invalid-user-id");
    query(call, { userId: s.oneOf([owner.id]) });
    const medias = visible(who, "post")
      .filter((post) => post.owner === owner)
      .flatMap((post) => post.medias);
    return call.json(countedPage(call, medias, 10));
  });

  backend.get(`${USER}/my-activity-saved`, (call) => {
    const who = reader(call);
    const { id } = user(call);
    const { activitySaveType: type, subType } = query(call, {
      activitySaveType: s.optional(s.string),
      subType: s.optional(s.string),
    });
    const saved = who.world.saves
      .filter((save) => save.personId === id && (!type || save.type === type))
      .flatMap((save) => {
        const thing = savedThing(who, save);
        const isWanted = thing && (!subType || thing.post?.subType === subType);
        return isWanted ? [{ id: save.id, type: save.type, createdTime: serverTime(save.time), ...thing }] : [];
      });
    return call.json({ ...pageByCursor(call, saved), pageSize: 20 });
  });
}
