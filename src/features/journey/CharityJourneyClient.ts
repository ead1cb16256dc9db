import { formatDate } from "../../core/formats/dates.ts";
import { formData } from "../../core/server/formData.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { placeFields, type Place } from "../map/Place.ts";
import { CharityJourneyList, CharityJourneyModel } from "./records.ts";

const JOURNEY = "/api/frontend/journey";

/** What can be changed of a stop later on. */
interface Story {
  readonly donateTargetId: string;
  readonly title: string;
  readonly description: string;
}

interface NewStop extends Story {
  readonly thumbnail: File;
  readonly startDate: Date;
  readonly place: Place;
}

export const CharityJourneyClient = {
  /** The first stops of a campaign's journey. */
  getCharityJourney: (donateTargetId: string, pageSize: number) =>
    http.get(JOURNEY, { query: { donateTargetId, pageSize, pageNumber: 1 }, answer: CharityJourneyList }),

  detail: (journeyId: string) => http.get(path`/api/frontend/journey/${journeyId}`, { answer: CharityJourneyModel }),

  addJourney: ({ startDate, place, ...story }: NewStop) =>
    http.post(`${JOURNEY}/create`, {
      body: formData({
        ...story,
        startDate: formatDate(startDate, "yyyy-MM-dd HH:mm:ss"),
        address: place.label,
        ...placeFields(place),
      }),
      answer: CharityJourneyModel,
    }),

  /** Its picture stays without a new one. */
  updateJourney: (id: string, edit: Given<Story & { readonly thumbnail?: File | undefined }>) =>
    http.post(`${JOURNEY}/update`, {
      body: async () => formData({ id, ...(await edit()) }),
      answer: CharityJourneyModel,
      again: true,
    }),

  deleteJourney: (journeyId: string) => http.delete(path`/api/frontend/journey/${journeyId}`),

  shareToFeed: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/shared`, { onlyOk: true }),

  follow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/follow`, { onlyOk: true }),

  unfollow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/unfollow`, { onlyOk: true }),
};
