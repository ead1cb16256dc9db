import { navigator } from "../../../core/navigation/navigator.ts";
import { isLost } from "../../../core/server/failures.ts";
import { lastWish } from "../../../core/state/lastWish.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage, showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { newBlock, showBlocked, showFollowed } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { leaveFeeds, ownerOf } from "../feedObjects.ts";

interface User {
  readonly id: string;
  readonly fullname?: string | null | undefined;
}

/** Blocks somebody, or no longer. It shows at once, and goes back when the server refuses. */
export const wishToBlock = lastWish<boolean>({
  show: showBlocked,
  send: (id, isBlocked) => (isBlocked ? UserClient.blockAccount : UserClient.unblockAccount)(id),
  read: async (id) => (await UserClient.getUserFullProfile(id)).blocked,
});

/**
 * Blocks somebody, after the user was asked whether they are sure. What that person posted leaves every list. Whatever
 * else has to change, such as the conversation with them, listens to `newBlock`. True when it is done and the user is still
 * on the page where they asked for it, which may have to close then.
 */
export async function blockUser({ id, fullname }: User): Promise<boolean> {
  const { topPage } = navigator;
  const tellFailure = () => showErrorMessage(t("block-account.may-have-failed", fullname ?? ""));
  try {
    if (!(await wishToBlock(id, true, false))) return false;
  } catch (failure) {
    // Who has gone on, or saw them gone, has to know whom they may still hear from.
    const isSeen = navigator.topPage === topPage && !isLost(failure);
    await answerFailure(failure, {}, isSeen ? undefined : tellFailure);
    return false;
  }
  const isThere = navigator.topPage === topPage;
  showFollowed(id, false);
  newBlock.broadcast(id);
  leaveFeeds.broadcast((object) => ownerOf(object)?.id === id);
  showSuccessMessage(t("block-account.account-blocked-successfully", fullname ?? ""));
  return isThere;
}
