import * as s from "../../core/schema.ts";
import { http } from "../../core/http.ts";
import { PopularUserInfo } from "../../core/users.ts";
import { ListFeed } from "./records.ts";

const HasCreated = s.object({ check: s.nullish(s.boolean) });
/** No answer, or an empty one, means that the user has created nothing yet. */
const NothingCreated = s.converted(s.unknown, (answer) => !answer || HasCreated.read(answer).check === false);

/** What the home tab shows. */
export const HomeClient = {
  getFeeds: (nextPageId?: string) =>
    http.get("/api/frontend/feed/v2", {
      query: { pageSize: 10, ...(nextPageId !== undefined && { nextPageId }), video: 1 },
      answer: ListFeed,
    }),

  /** Whether to suggest that the user creates a first post. */
  checkSuggestCreatePost: () => http.get("/api/frontend/user/suggest-created-posts", { answer: NothingCreated }),

  async countUnreadNotification(): Promise<number> {
    const Unread = s.object({ nbUnread: s.int });
    const path = "/api/frontend/notification/count-unread";
    return (await http.get(path, { answer: Unread })).nbUnread;
  },

  getListPopularUser: () => http.get("/api/frontend/user/popular", { answer: s.listOf(PopularUserInfo) }),
};
