/*
 * Finds events, lists whom they interest and records how people answer them. An event's answers
 * are a map from person id to a single answer, so nobody both follows and participates. The map's
 * order matters too: following puts a person at the end, and the list of followers reads it
 * backwards to show the latest first. Lists of events are filtered in full and only then cut into
 * pages by the shared `page`.
 */
import * as s from "../../src/core/schema.ts";
import { matchesSearch } from "../../src/core/formats/search.ts";
import { CATEGORIES } from "../data/categories.ts";
import { answersTo, categoryCodeOf, type Event, type EventAnswer } from "../data/events.ts";
import { DAY } from "../data/times.ts";
import { eventRecord } from "../records/event.ts";
import { userRecord } from "../records.ts";
import { reader, sees } from "../reader.ts";
import { pageByNumber } from "../pages.ts";
import { query } from "../sent.ts";
import { user, type Backend, type Call } from "../server.ts";
import { tellOwner } from "../telling.ts";
import { named, owned, visible } from "../things.ts";

const EVENT = "/api/frontend/event";

/** An event without an end is over after a day. */
const isOver = ({ start, end }: Event) => (end ?? start + DAY) < Date.now();

/**
 * The same list checks queries and, through `as const`, gives the checked value its narrow type.
 * `satisfies` rejects a word that isn't an `EventAnswer`.
 */
const ANSWERS = ["FOLLOW", "WILL_PARTICIPATE"] as const satisfies EventAnswer[];

/** Events, and who answers their invitations. */
export function events(backend: Backend): void {
  // Needs the whole filtered list, since `listCount` is its length before paging.
  const page = (call: Call, list: readonly Event[]) => {
    const found = pageByNumber(call, list, 10);
    return call.json({
      ...found,
      listCount: list.length,
      list: found.list.map((each) => eventRecord(reader(call), each)),
    });
  };
  // Reads the keyword once and returns the test, so the query isn't parsed again for each event.
  const isFound = (call: Call) => {
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    return ({ name }: Event) => matchesSearch(name, keyword);
  };

  backend.get(`${EVENT}/search`, (call) => {
    const who = reader(call);
    const { userId, donateTargetId, categoryId, provinceName, lat, lng, status } = query(call, {
      userId: s.optional(s.string),
      donateTargetId: s.optional(s.string),
      categoryId: s.optional(s.string),
      provinceName: s.optional(s.string),
      lat: s.optional(s.number),
      lng: s.optional(s.number),
      status: s.oneOf([0, 1, 2, 3]),
    });
    // Distance is measured in degrees, and only if both coordinates were sent. An event one degree
    // north and one east is about 1.41 away and stays, one exactly 2 away is dropped.
    const isNear = ({ place }: Event) =>
      lat === undefined || lng === undefined || Math.hypot(place.lat - lat, place.lng - lng) < 2;
    const category = CATEGORIES.find(({ id }) => id === categoryId)?.filterCode;
    // Without a signed-in viewer nothing is theirs, so status 3 gives an empty list.
    const isMine = (event: Event) => who.viewer !== undefined && answersTo(event).has(who.viewer.id);
    // Status 0 keeps all events, 1 those not over yet, 2 those that are over and 3 those the
    // viewer has answered.
    const list = visible(who, "event")
      .filter(isFound(call))
      .filter((event) => !userId || event.owner.id === userId)
      .filter((event) => !donateTargetId || event.campaign?.id === donateTargetId)
      .filter((event) => !categoryId || categoryCodeOf(event) === category)
      .filter((event) => !provinceName || event.place.province === provinceName)
      .filter(isNear)
      .filter((event) => (status === 2 ? isOver(event) : status === 1 ? !isOver(event) : status !== 3 || isMine(event)))
      .toSorted((a, b) => a.start - b.start);
    // Past events read best from the latest back, the others from the earliest on.
    return page(call, status === 2 ? list.toReversed() : list);
  });

  backend.get(`${EVENT}/list-follow`, (call) => {
    const who = reader(call);
    const { userId, filter, status } = query(call, {
      userId: s.optional(s.string),
      filter: s.optional(s.oneOf([1, 2])),
      status: s.optional(s.oneOf(ANSWERS)),
    });
    // `user` is called only if no `userId` was sent.
    const personId = userId ?? user(call).id;
    const now = Date.now();
    const list = visible(who, "event")
      .filter(isFound(call))
      .filter((event) => {
        const answer = answersTo(event).get(personId);
        // 2 means not started yet, 1 means going on now. An event that began two hours ago and has
        // no end counts as 1 until its day is over, and then as neither.
        const isTime = !filter || (filter === 2 ? event.start > now : event.start <= now && !isOver(event));
        return answer && isTime && (!status || answer === status);
      });
    return page(call, list);
  });

  backend.get(`${EVENT}/followers/:id`, (call) => {
    const who = reader(call);
    const event = named(call, "event");
    // `eventId` has to repeat the id in the path, which is why the event is looked up before the
    // query is read.
    const { status, keyword = "" } = query(call, {
      status: s.oneOf(ANSWERS),
      keyword: s.optional(s.string),
      eventId: s.oneOf([event.id]),
    });
    // The map is copied into an array, so reversing leaves its order alone. Ids that belong to
    // nobody in the world drop out through the empty array.
    const people = [...answersTo(event)]
      .toReversed()
      .flatMap(([id, answer]) => (answer === status ? (who.world.person(id) ?? []) : []))
      .filter((person) => sees(who, person) && matchesSearch(person.fullname, keyword));
    const found = pageByNumber(call, people);
    return call.json({ ...found, list: found.list.map((person) => userRecord(who.world, who.viewer, person)) });
  });

  backend.get(`${EVENT}/:id`, (call) => call.json(eventRecord(reader(call), named(call, "event"))));

  backend.delete(`${EVENT}/:id`, (call) => {
    // Only a mark is set: the event and its answers stay stored.
    owned(call, "event").deleted = true;
    return call.json({});
  });

  backend.put(`${EVENT}/:id/follow`, (call) => {
    const { status: answer } = query(call, { status: s.oneOf(ANSWERS) });
    const event = named(call, "event");
    const answers = answersTo(event);
    const { id } = user(call);
    // Setting a key that a map already has keeps its old place. Deleting it first moves the person
    // to the end, where the list of followers expects the latest answer.
    answers.delete(id);
    answers.set(id, answer);
    const [key, told] =
      answer === "FOLLOW"
        ? ["followerNumber", "đã quan tâm sự kiện của bạn"]
        : ["willParticipateNumber", "sẽ tham gia sự kiện của bạn"];
    // Less one for the person who has just answered, whose entry is already in the map: with three
    // followers now, `count` is 2.
    const count = [...answers.values()].filter((each) => each === answer).length - 1;
    const others = { count, type: `ACTIVITY_MANY_${answer}_EVENT`, key };
    tellOwner(call, event.owner, { type: `ACTIVITY_${answer}_EVENT`, eventId: event.id }, told, others);
    return call.json({});
  });
  backend.put(`${EVENT}/:id/unfollow`, (call) => {
    // Removes either kind of answer, and does nothing if there was none.
    answersTo(named(call, "event")).delete(user(call).id);
    return call.json({});
  });
}
