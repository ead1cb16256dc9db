import type { UserSimple } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { loadStrips } from "../../home/strips.tsx";
import { notificationTabProvider } from "../../notification/tab/NotificationTabViewModel.ts";
import { unreadCountsViewModelProvider } from "../../notification/UnreadCountsViewModel.ts";
import { showBlocked } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { blockedAccountsProvider } from "./blockedAccounts.ts";

async function unblockUser({ id, fullname }: UserSimple): Promise<boolean> {
  if (!(await isDone(() => UserClient.unblockAccount(id)))) return false;
  showBlocked(id, false);
  blockedAccountsProvider.read().remove(id);
  // What they post is to return there, and what they wrote or did counts among the unread again.
  void loadStrips(homeFeedViewModelProvider.read().refreshData());
  void unreadCountsViewModelProvider.read().count();
  const told = notificationTabProvider.read().list;
  if (told.state.items) void told.renew();
  showSuccessMessage(t("block-list.unblock-successfully", fullname));
  return true;
}

/** Unblocks somebody when the user is sure. The question stays until that is done. */
export async function askToUnblock(user: UserSimple): Promise<boolean> {
  const dialog = showGeneralDialog<boolean>({
    title: t("block-list.title-popup", user.fullname),
    message: t("block-list.content-popup-confirm"),
    replaceText: [user.fullname],
    okText: t("block-list.unblock"),
    onOk: async (close) => {
      if (await unblockUser(user)) close(true);
    },
    cancelText: t("block-account.cancel"),
  });
  return (await dialog.result) ?? false;
}
