import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { CATEGORIES } from "../../data/categories.ts";
import { answersTo, type Event, type EventAnswer } from "../../data/events.ts";
import { tellOwner } from "../../notices/telling.ts";
import { pageByNumber } from "../../pages.ts";
import { reader, sees } from "../../reader.ts";
import { answeredEventRecord, eventCardRecord, postedEventRecord, wholeEventRecord } from "../../records/event.ts";
import { userRecord } from "../../records/person.ts";
import { query } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, visible } from "../../things.ts";

const EVENT = "/api/frontend/event";

/** Without an end, what has begun goes on. */
const isOver = ({ end }: Event) => end !== null && end < Date.now();

/** How far an event is from somewhere, roughly. Those without a place come last. */
const distance = ({ place }: Event, lat: number, lng: number) =>
  place.lat === null || place.lng === null ? 1000 : Math.hypot(place.lat - lat, place.lng - lng);

const ANSWERS = ["FOLLOW", "WILL_PARTICIPATE"] as const satisfies EventAnswer[];

/** Events, and who answers their invitations. */
export function events(backend: Backend): void {
  const page = (call: Call, found: readonly Event[], record: typeof eventCardRecord) => {
    const { list, count: listCount } = pageByNumber(call, found, 10);
    return call.json({ list: list.map((each) => record(reader(call), each)), listCount });
  };
  const isFound = (call: Call) => {
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    return ({ name }: Event) => matchesSearch(name, keyword);
  };

  backend.get(`${EVENT}/search`, (call) => {
    const who = reader(call);
    const { userId, donateTargetId, categoryId, lat, lng, status } = query(call, {
      userId: s.optional(s.string),
      donateTargetId: s.optional(s.string),
      categoryId: s.optional(s.string),
      provinceName: s.optional(s.string),
      lat: s.optional(s.number),
      lng: s.optional(s.number),
      status: s.oneOf([0, 1, 2, 3]),
    });
    const category = CATEGORIES.find(({ id }) => id === categoryId)?.filterCode;
    const isMine = (event: Event) => who.viewer !== undefined && answersTo(event).has(who.viewer.id);
    const list = visible(who, "event")
      .filter(isFound(call))
      .filter((event) => !userId || event.owner.id === userId)
      .filter((event) => !donateTargetId || event.campaign?.id === donateTargetId)
      .filter((event) => !categoryId || event.category === category)
      .filter((event) => (status === 3 ? isMine(event) : isOver(event) === (status === 2)))
      .toSorted((a, b) => a.start - b.start);
    if (lat !== undefined && lng !== undefined) list.sort((a, b) => distance(a, lat, lng) - distance(b, lat, lng));
    // A campaign's events are shown as they are posted.
    return page(call, status === 2 ? list.toReversed() : list, donateTargetId ? postedEventRecord : eventCardRecord);
  });

  backend.get(`${EVENT}/list-follow`, (call) => {
    const who = reader(call);
    const { userId, filter, status } = query(call, {
      userId: s.optional(s.string),
      filter: s.optional(s.oneOf([1, 2])),
      status: s.optional(s.oneOf(ANSWERS)),
    });
    const personId = who.viewer && (userId ?? who.viewer.id);
    const now = Date.now();
    const list = visible(who, "event")
      .filter(isFound(call))
      .filter((event) => {
        const answer = personId && answersTo(event).get(personId);
        const isTime = !filter || (filter === 2 ? event.start > now : event.start <= now && !isOver(event));
        return answer && isTime && (!status || answer === status);
      })
      .toSorted((a, b) => Number(isOver(a)) - Number(isOver(b)) || a.start - b.start);
    return page(call, list, answeredEventRecord);
  });

  backend.get(`${EVENT}/followers/:id`, (call) => {
    const who = reader(call);
    const event = named(call, "event");
    const { status, keyword = "" } = query(call, {
      status: s.oneOf(ANSWERS),
      keyword: s.optional(s.string),
      eventId: s.oneOf([event.id]),
    });
    const people = [...answersTo(event)]
      .toReversed()
      .flatMap(([id, answer]) => (answer === status ? (who.world.person(id) ?? []) : []))
      .filter((person) => sees(who, person) && matchesSearch(person.fullname, keyword));
    const found = pageByNumber(call, people);
    return call.json({ ...found, list: found.list.map((person) => userRecord(who.world, who.viewer, person)) });
  });

  backend.get(`${EVENT}/:id`, (call) => {
    query(call, { checkParam: s.optional(s.boolean) });
    const who = reader(call);
    const event = visible(who, "event").find(({ id }) => id === call.req.param("id"));
    return call.json(wholeEventRecord(who, event ?? refuse("invalid-param")));
  });

  backend.put(`${EVENT}/:id/follow`, (call) => {
    const { status: answer } = query(call, { status: s.oneOf(ANSWERS) });
    const event = named(call, "event");
    const { id } = user(call);
    if (isOver(event)) refuse("event-ended");
    const answers = answersTo(event);
    answers.delete(id);
    answers.set(id, answer);
    const [key, told] =
      answer === "FOLLOW"
        ? ["followerNumber", "đã quan tâm sự kiện của bạn"]
        : ["willParticipateNumber", "sẽ tham gia sự kiện của bạn"];
    const count = [...answers.values()].filter((each) => each === answer).length - 1;
    const others = { count, type: `ACTIVITY_MANY_${answer}_EVENT`, key };
    tellOwner(call, event.owner, { type: `ACTIVITY_${answer}_EVENT`, eventId: event.id }, told, others);
    return call.json({});
  });
  backend.put(`${EVENT}/:id/unfollow`, (call) => {
    const event = named(call, "event");
    const { id } = user(call);
    if (isOver(event)) refuse("event-ended");
    answersTo(event).delete(id);
    return call.json({});
  });
}
