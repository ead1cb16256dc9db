import { http, path } from "../../core/http.ts";
import { CharityJourneyList } from "./records.ts";

const JOURNEY = "/api/frontend/journey";

export const CharityJourneyClient = {
  /** The first stops of a campaign's journey, or all of them. Who shows them also tells of a failure. */
  getCharityJourney: (donateTargetId: string, pageSize?: number) =>
    http.get(JOURNEY, {
      query: { donateTargetId, ...(pageSize !== undefined && { pageSize }), pageNumber: 1 },
      answer: CharityJourneyList,
    }),

  shareToFeed: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/shared`, { onlyOk: true }),

  follow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/follow`, { onlyOk: true }),

  unfollow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/unfollow`, { onlyOk: true }),
};
