import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { unreadCountsViewModelProvider } from "../../notification/UnreadCountsViewModel.ts";
import { showBlocked, showFollowed } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { topVideosInHome } from "../../video/topVideos.ts";
import { leaveFeeds, ownerOf } from "../feedObjects.ts";
import { homeFeedViewModelProvider } from "../HomeFeedViewModel.ts";

/**
 * Blocks somebody, after the user was asked whether they are sure. What that person posted leaves every list, and so does
 * the conversation with them. False when the server refused, which the user has then been told.
 */
export async function blockUser({ id, fullname }: { id: string; fullname?: string | null }): Promise<boolean> {
  if (!(await isDone(() => UserClient.blockAccount(id)))) return false;
  showBlocked(id, true);
  showFollowed(id, false);
  leaveFeeds.broadcast((object) => ownerOf(object)?.id === id);
  void unreadCountsViewModelProvider.read().count();
  void homeFeedViewModelProvider.read().refreshData();
  void topVideosInHome.read().reload();
  showSuccessMessage(t("block-account.account-blocked-successfully", fullname ?? ""));
  return true;
}
