import { accountOf } from "../data/campaigns.ts";
import { categoryOf } from "../data/categories.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import { answersTo, type Event } from "../data/events.ts";
import { serverTime } from "../data/times.ts";
import { sees, type Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { commentRecord, commentsSummary, shownComments } from "./comment.ts";
import { lineRecord } from "./line.ts";
import { authorRecord, avatar, namedUserRecord } from "./person.ts";

/** How many followers come with an event. */
const FOLLOWERS_SHOWN = 6;

/** What names an event. */
export const shortEventRecord = ({ id, name, start, end, photo, owner }: Event) => ({
  id,
  name,
  startTime: serverTime(start),
  endTime: end && serverTime(end),
  photo,
  owner: namedUserRecord(owner),
});

/** What cards show of it. */
export function eventCardRecord(who: Reader, event: Event) {
  const { world, viewer } = who;
  const { id } = event;
  const answers = [...answersTo(event)].toReversed();
  const followers = answers.flatMap(([personId, answer]) => {
    const person = world.person(personId)!;
    return answer === "FOLLOW" && sees(who, person) ? [person] : [];
  });
  const category = event.category && categoryOf(event.category);
  return {
    ...shortEventRecord(event),
    category: category && { name: category.name, filterCode: category.filterCode },
    owner: authorRecord(who, event.owner),
    status: (viewer && answersTo(event).get(viewer.id)) ?? null,
    followsTotal: answers.filter(([, answer]) => answer === "FOLLOW").length,
    follows: followers.slice(0, FOLLOWERS_SHOWN).map((person) => ({
      id: `${id}-${person.id}`,
      createdTime: serverTime(event.created),
      userId: person.id,
      eventId: id,
      user: { id: person.id, profilePhoto: avatar(person) },
    })),
  };
}

/** The same for who has answered it: how many come, and where to. */
export function answeredEventRecord(who: Reader, event: Event) {
  return {
    ...eventCardRecord(who, event),
    address: event.address,
    permalink: `${who.site}/event/${event.id}`,
    nbParticipate: [...answersTo(event).values()].filter((answer) => answer === "WILL_PARTICIPATE").length,
  };
}

/** What feeds show, where people like, save and comment on it. */
export function postedEventRecord(who: Reader, event: Event) {
  const { world, viewer } = who;
  const { campaign, transaction } = event;
  const likers = likersOf(event);
  return {
    ...eventCardRecord(who, event),
    createdTime: serverTime(event.created),
    saved: world.hasSaved(viewer, event.id),
    liked: viewer !== undefined && likers.has(viewer.id),
    nbLike: likers.size,
    ...commentsSummary(who, commentsOf(event)),
    donateTarget: campaign && shortCampaignRecord(campaign),
    bankAccountTransaction: transaction && lineRecord(who, event.owner, accountOf(event.owner).id, transaction),
  };
}

/** All that an event's own page shows. */
export function wholeEventRecord(who: Reader, event: Event) {
  const { place, content } = event;
  const card = eventCardRecord(who, event);
  const category = event.category && categoryOf(event.category);
  return {
    ...postedEventRecord(who, event),
    ...answeredEventRecord(who, event),
    updatedTime: serverTime(event.updated),
    content,
    lat: place.lat,
    lng: place.lng,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    category: category && { id: category.id, ...card.category },
    followed: card.status === "FOLLOW",
    lastComments: shownComments(who, commentsOf(event))
      .slice(0, 2)
      .map((comment) => commentRecord(who, comment)),
  };
}
