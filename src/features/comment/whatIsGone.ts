import { BusinessException } from "../../core/server/failures.ts";

/** By these the server says that what people commented on is there no more. */
export const OWNERS_GONE = ["invalid-post-id", "invalid-event-id", "invalid-donate-target-id", "invalid-milestone-id"];

/** Why a thread can't be read: it went with its owner, or only the comment that was looked for is gone. */
export function whatIsGone(failure: unknown): "thread" | "comment" | undefined {
  if (!(failure instanceof BusinessException) || failure.businessError.code !== 400) return undefined;
  if (failure.errorCode === "invalid-comment-id") return "comment";
  return OWNERS_GONE.includes(failure.errorCode) ? "thread" : undefined;
}
