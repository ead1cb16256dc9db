import * as s from "../../core/schema.ts";
import { http, path } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import { typeCompanionValue, type AccompanionStatus } from "./enumerations.ts";
import { CompanionList, CompanionModel, CountCompanionResponse } from "./records.ts";

const COMPANION = "/api/frontend/companion";
const OF_EVERYBODY = 21;
const OF_OWNER = 20;

/** How each of the owner's lists is asked for. */
const LISTED: Record<AccompanionStatus, number> = {
  ACCEPTED: typeCompanionValue.ACCOMPANYING,
  PENDING: typeCompanionValue.AWAIT,
  FINISHED: typeCompanionValue.END,
};

/** Once the server has taken somebody, it may leave out their new id, which is then empty. */
const Registered = s.extend(CompanionModel, { id: s.orElse(s.string, "") });

export const CompanionClient = {
  /** Who collects for a campaign, or did so, the highest amount first. */
  getListCompanions: (campaignId: string, query: { readonly pageSize: number; readonly pageNumber: number }) =>
    http.get(path`/api/frontend/companion/${campaignId}/list`, {
      query,
      answer: CompanionList,
    }),

  /** The same as a list to scroll through. */
  pagesOfCompanions: (campaignId: string) =>
    numberedPages(CompanionModel, OF_EVERYBODY, (page, answer) =>
      http.get(path`/api/frontend/companion/${campaignId}/list`, { query: { ...page }, answer }),
    ),

  /** Nothing when there is no such companion. */
  loadDetailCompanion: (companionId: string) =>
    http.get(path`/api/frontend/companion/${companionId}/v1`, { answer: s.nullish(CompanionModel) }),

  /** Raises what a companion wants to collect. Tells whether the server has taken it. */
  async onEditCompanion(companionId: string, targetAmount: number): Promise<boolean> {
    const { code } = await http.put(path`/api/frontend/companion/${companionId}`, {
      body: () => ({ targetAmount }), // it waits for the one before
      answer: s.object({ code: s.nullish(s.int) }),
    });
    return code === 200;
  },

  onRegisterCompanion: (donateTargetId: string, targetAmount: number) =>
    http.post(COMPANION, {
      body: { targetAmount, donateTargetId },
      answer: Registered,
      onlyOk: true,
    }),

  /** Accepts who waits, or turns somebody away, who is told the reason. */
  updateStatusCompanion: (
    companionId: string,
    status: "ACCOMPANYING" | "DELETE" | "CANCEL",
    reason: string | null = null,
  ) =>
    http.put(path`/api/frontend/companion/${companionId}/update-status`, {
      // The server reads the second reason under this spelling.
      body: { status: typeCompanionValue[status], deleteReason: reason, cancleReason: reason },
    }),

  /** Has companions accepted without asking the owner, or no longer if it was so: the request only flips it. */
  automationConfirmCompanion: (campaignId: string) =>
    http.put(path`/api/frontend/donate-target/on-off-auto-confirm-companion/${campaignId}`, {
      again: false,
    }),

  countCompanion: (campaignId: string) =>
    http.get(path`/api/frontend/companion/${campaignId}/number-waiting-and-inprogress`, {
      answer: CountCompanionResponse,
    }),

  /** The owner's list of the companions in one state, of whom a keyword finds some by name. */
  getListCompanion: (campaignId: string, keyword: string, status: AccompanionStatus) =>
    numberedPages(CompanionModel, OF_OWNER, (page, answer) =>
      http.get(path`/api/frontend/companion/${campaignId}/list-by-status`, {
        query: { ...page, status: LISTED[status], keyword },
        answer,
      }),
    ),
};
