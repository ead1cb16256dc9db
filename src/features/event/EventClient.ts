import type { Position } from "../../core/records/Position.ts";
import { UserSimple } from "../../core/records/users.ts";
import { BusinessException } from "../../core/server/failures.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import type { ReportPostRequest } from "../feed/records.ts";
import { placeFields, type Place } from "../map/Place.ts";
import { GONE } from "../things/gone.ts";
import type { EventAnswer } from "./enumerations.ts";
import { EventModel } from "./records.ts";

const EVENT = "/api/frontend/event";
const PAGE = 10;
const PAGE_OF_PEOPLE = 20;

/** 0 and 1 are what isn't over yet, 2 is what is over, 3 what the signed-in user has answered. */
type SearchStatus = 0 | 1 | 2 | 3;

export interface EventSearch {
  readonly status: SearchStatus;
  readonly keyword?: string | undefined;
  /** Those of one organiser, or of one campaign. */
  readonly userId?: string | undefined;
  readonly donateTargetId?: string | undefined;
  readonly categoryId?: string | undefined;
  /** The nearest to here come first. */
  readonly near?: (Position & { readonly provinceName: string }) | undefined;
}

/** The events that the signed-in user has answered. */
export interface FollowedSearch {
  /** 1 is what is going on, 2 what is yet to come. */
  readonly filter?: 1 | 2 | undefined;
  readonly status?: EventAnswer | undefined;
  readonly keyword?: string | undefined;
}

/** What an organiser says of an event. An edit takes away what it leaves out. */
interface EventDetails {
  /** "yyyy-MM-dd HH:mm:ss". */
  readonly startTime: string;
  readonly endTime?: string | undefined;
  readonly donateTargetId?: string | undefined;
  readonly bankAccountTransactionId?: string | undefined;
  readonly categoryId?: string | undefined;
  readonly address?: string | undefined;
  readonly place?: Place | undefined;
}

export interface NewEvent extends EventDetails {
  readonly name: string;
  readonly content: string;
  /** As `readAsAddress` gives it. */
  readonly photoBase64: string;
}

/** Without a name, story or cover the event keeps its own. */
export type EditedEvent = EventDetails & Partial<NewEvent>;

const bodyOf = <Details extends EventDetails>({ place, ...details }: Details) => ({
  ...details,
  ...(place && placeFields(place)),
});

export const EventClient = {
  getEvent: ({ status, keyword, userId, donateTargetId, categoryId, near }: EventSearch, pageSize = PAGE) =>
    numberedPages(EventModel, pageSize, (page, answer) =>
      http.get(`${EVENT}/search`, {
        query: {
          ...(keyword && { keyword }),
          ...page,
          ...(userId && { userId }),
          ...(donateTargetId && { donateTargetId }),
          status,
          ...(categoryId && { categoryId }),
          ...near,
        },
        answer,
      }),
    ),

  getFollowedEvent: ({ filter, status, keyword }: FollowedSearch) =>
    numberedPages(EventModel, PAGE, (page, answer) =>
      http.get(`${EVENT}/list-follow`, { query: { filter, status, keyword, ...page }, answer }),
    ),

  /** Who has given an answer. The keyword goes as it was typed. */
  getFollowsEvent: (eventId: string, keyword: string, status: EventAnswer) =>
    numberedPages(UserSimple, PAGE_OF_PEOPLE, (page, answer) =>
      http.get(path`/api/frontend/event/followers/${eventId}`, {
        query: { keyword, ...page, status, eventId },
        answer,
      }),
    ),

  eventDetail: async (eventId: string): Promise<EventModel> => {
    try {
      return await http.get(path`/api/frontend/event/${eventId}`, { query: { checkParam: true }, answer: EventModel });
    } catch (failure) {
      if (!(failure instanceof BusinessException && failure.errorCode === "invalid-param")) throw failure;
      // Only here the server has another word for an event that isn't there.
      const { message, businessError, told } = failure;
      throw new BusinessException(message, { ...businessError, error_code: GONE.event }, told);
    }
  },

  /** Whoever creates or changes one tells when it fails. */
  createEvent: (event: NewEvent) => http.post(`${EVENT}/v1`, { body: bodyOf(event), answer: EventModel }),

  updateEvent: (eventId: string, edit: Given<EditedEvent>) =>
    http.put(path`/api/frontend/event/${eventId}/v1`, {
      body: async () => bodyOf(await edit()),
      answer: EventModel,
    }),

  delete: (eventId: string) => http.delete(path`/api/frontend/event/${eventId}`, { onlyOk: true }),

  /** The status is the user's answer. */
  follow: (eventId: string, status: EventAnswer = "FOLLOW") =>
    http.put(path`/api/frontend/event/${eventId}/follow`, {
      query: { status },
      onlyOk: true,
    }),

  unfollow: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/unfollow`, { onlyOk: true }),

  like: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/like`),

  unlike: (eventId: string) => http.put(path`/api/frontend/event/${eventId}/unlike`),

  reportEvent: (eventId: string, report: ReportPostRequest) =>
    http.put(path`/api/frontend/event/${eventId}/report`, { body: report, again: false }),
};
