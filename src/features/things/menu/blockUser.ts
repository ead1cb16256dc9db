import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { showBlocked, showFollowed } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { leaveFeeds, ownerOf } from "../feedObjects.ts";

/**
 * Blocks somebody, after the user was asked whether they are sure. What that person posted leaves every list. Whatever
 * else has to change, such as the conversation with them, listens to `newBlock`. False when the server refused, which the
 * user has then been told.
 */
export async function blockUser({ id, fullname }: { id: string; fullname?: string | null }): Promise<boolean> {
  if (!(await isDone(() => UserClient.blockAccount(id)))) return false;
  showBlocked(id, true);
  showFollowed(id, false);
  leaveFeeds.broadcast((object) => ownerOf(object)?.id === id);
  showSuccessMessage(t("block-account.account-blocked-successfully", fullname ?? ""));
  return true;
}
