import type { TargetSearchType } from "../../core/enumerations.ts";
import { ListUserSimple, PopularUserInfo } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import type { ChooseAddressArgument } from "../address/records.ts";
import { ListDonateTarget } from "../campaign/records.ts";
import { ListFeed } from "./records.ts";

const HasCreated = s.object({ check: s.nullish(s.boolean) });
/** No answer, or an empty one, means that the user has created nothing yet. */
const NothingCreated = s.converted(s.unknown, (answer) => !answer || HasCreated.read(answer).check === false);

interface DonateTargetSearch {
  /** Nothing while none was ever typed. */
  readonly keyword: string | undefined;
  readonly targetSearchType: TargetSearchType;
  /** Only campaigns of these accounts, unless there are none. */
  readonly ownerIds: readonly string[];
  readonly categoryId: string | undefined;
  readonly address: ChooseAddressArgument | undefined;
}

/** What the home tab shows, and what the search behind it finds. */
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

  /** Verified accounts; without a keyword all of them. */
  getUserVerified: (keyword?: string, nextPageId?: string) =>
    http.get("/api/frontend/user/search", {
      query: { keyword, pageSize: 21, ...(nextPageId !== undefined && { nextPageId }) },
      answer: ListUserSimple,
    }),

  /** Whom the signed-in user has blocked. */
  getBlockedPerson: ({ keyword, nextPageId }: { keyword?: string; nextPageId?: string | undefined } = {}) =>
    http.get("/api/frontend/user/my-block", {
      query: { pageSize: 12, keyword, ...(nextPageId !== undefined && { nextPageId }) },
      answer: ListUserSimple,
    }),

  searchDonateTarget: ({ ownerIds, categoryId, address, ...search }: DonateTargetSearch, nextPageId?: string) =>
    http.get("/api/frontend/donate-target/search", {
      query: {
        ...search,
        ownerIds: ownerIds.join(", "),
        pageSize: 20,
        nextPageId,
        ...(categoryId !== undefined && { categoryId }),
        ...(address && {
          wardId: address.ward?.id ?? "",
          districtId: address.district?.id ?? "",
          provinceId: address.city?.id ?? "",
        }),
      },
      answer: ListDonateTarget,
    }),
};
