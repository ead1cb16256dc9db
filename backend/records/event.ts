import { accountOf } from "../data/campaigns.ts";
import { categoryOf } from "../data/categories.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import { answersTo, type Event } from "../data/events.ts";
import { serverTime } from "../data/times.ts";
import { sees, type Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { commentRecord, commentsSummary, shownComments } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { userRecord } from "./person.ts";

/** How many followers come with an event. */
const FOLLOWERS_SHOWN = 6;

export function eventRecord(who: Reader, event: Event) {
  const { world, viewer, site } = who;
  const { id, name, content, start, end, place, address, photo, campaign, transaction } = event;
  const answers = [...answersTo(event)].toReversed();
  const followers = answers.flatMap(([personId, answer]) => {
    const person = world.person(personId)!;
    return answer === "FOLLOW" && sees(who, person) ? [person] : [];
  });
  const mine = viewer && answersTo(event).get(viewer.id);
  const likers = likersOf(event);
  const category = event.category && categoryOf(event.category);
  const comments = commentsSummary(who, commentsOf(event));
  return {
    id,
    name,
    content,
    createdTime: serverTime(event.created),
    updatedTime: serverTime(event.updated),
    startTime: serverTime(start),
    endTime: end && serverTime(end),
    permalink: `${site}/event/${id}`,
    photo,
    owner: userRecord(world, viewer, event.owner),
    lat: place.lat,
    lng: place.lng,
    address,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    status: mine ?? null,
    followed: mine === "FOLLOW",
    followsTotal: answers.filter(([, answer]) => answer === "FOLLOW").length,
    nbParticipate: answers.filter(([, answer]) => answer === "WILL_PARTICIPATE").length,
    follows: followers.slice(0, FOLLOWERS_SHOWN).map((person) => ({
      id: `${id}-${person.id}`,
      createdTime: serverTime(event.created),
      userId: person.id,
      eventId: id,
      user: userRecord(world, viewer, person),
    })),
    saved: world.hasSaved(viewer, id),
    liked: viewer !== undefined && likers.has(viewer.id),
    nbLike: likers.size,
    ...comments,
    lastComments: shownComments(who, commentsOf(event))
      .slice(0, 2)
      .map((comment) => commentRecord(who, comment)),
    donateTarget: campaign ? shortCampaignRecord(who, campaign) : null,
    bankAccountTransaction: transaction ? lineRecord(who, event.owner, accountOf(event.owner).id, transaction) : null,
    category: category && { id: category.id, name: category.name, filterCode: category.filterCode },
    deleted: event.deleted ?? false,
  };
}
