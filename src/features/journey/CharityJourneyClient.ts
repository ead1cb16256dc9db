import { http, path } from "../../core/http.ts";

export const CharityJourneyClient = {
  follow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/follow`, { onlyOk: true }),

  unfollow: (journeyId: string) => http.put(path`/api/frontend/journey/${journeyId}/unfollow`, { onlyOk: true }),
};
