import type { AccountType } from "../../core/enumerations.ts";
import {
  ListUserSimpleWithCountDonateCountLike,
  UserSimpleWithCountDonateCountLike,
} from "../../core/records/users.ts";
import { http } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";

const USER = "/api/frontend/user";
const FUNDRAISERS_PAGE = 20;

/** Who raises the most money. */
export const RankingClient = {
  getTopAccountIndividualOrOrgFundraising: async (type: AccountType) =>
    (
      await http.get(`${USER}/top-org-individual`, {
        query: { type },
        answer: ListUserSimpleWithCountDonateCountLike,
      })
    ).list,

  getAccountIndividualOrOrgFundraising: (keyword: string, type: AccountType) =>
    numberedPages(UserSimpleWithCountDonateCountLike, FUNDRAISERS_PAGE, (page, answer) =>
      http.get(`${USER}/search-org-individual`, { query: { keyword, ...page, type }, answer }),
    ),
};
