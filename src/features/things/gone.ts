import { BusinessException } from "../../core/server/failures.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { leaveAllFeeds, type FeedKind } from "./feedObjects.ts";

/** How the server says so. */
export const GONE: Record<FeedKind, string> = {
  post: "invalid-post-id",
  donateTarget: "invalid-donate-target-id",
  event: "invalid-event-id",
  milestone: "invalid-milestone-id",
  journey: "invalid-journey-id",
};

/** The server no longer has it, or never had it. */
export const isGone = (kind: FeedKind, failure: unknown): boolean =>
  failure instanceof BusinessException && failure.errorCode === GONE[kind];

export interface Thing {
  readonly kind: FeedKind;
  readonly record: { readonly id: string };
}

/** What was deleted while somebody still had it before them leaves every list, and they are told why. */
export const whenGone = ({ kind, record }: Thing): Refusals => ({
  [GONE[kind]]: () => {
    leaveAllFeeds(kind, record.id);
    tellGone();
  },
});
