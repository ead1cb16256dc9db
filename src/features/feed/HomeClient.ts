import * as z from "zod/mini";
import { http } from "../../core/http.ts";
import { listOf } from "../../core/decode.ts";
import { PopularUserInfo } from "../../core/users.ts";
import { ListFeed } from "./records.ts";

/** No answer, or an empty one, means that the user has created nothing yet. */
const HasCreated = z.nullable(z.union([z.literal(""), z.object({ check: z.nullish(z.boolean()) })]));

/** What the home tab shows. Its failures are the caller's to show. */
export const HomeClient = {
  getFeeds: (nextPageId?: string) =>
    http.get("/api/frontend/feed/v2", {
      query: { pageSize: 10, ...(nextPageId !== undefined && { nextPageId }), video: 1 },
      answer: ListFeed,
      shouldHandleException: false,
    }),

  /** Whether to suggest that the user creates a first post. */
  async checkSuggestCreatePost(): Promise<boolean> {
    const path = "/api/frontend/user/suggest-created-posts";
    const answer = await http.get(path, { answer: HasCreated, shouldHandleException: false });
    return !answer || answer.check === false;
  },

  async countUnreadNotification(): Promise<number> {
    const Unread = z.object({ nbUnread: z.int() });
    const path = "/api/frontend/notification/count-unread";
    return (await http.get(path, { answer: Unread, shouldHandleException: false })).nbUnread;
  },

  getListPopularUser: () =>
    http.get("/api/frontend/user/popular", { answer: listOf(PopularUserInfo), shouldHandleException: false }),
};
