import type { UserSimple } from "../../../core/records/users.ts";
import { atOnce } from "../../../core/state/atOnce.ts";
import { t } from "../../../core/texts.ts";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { loadStrips } from "../../home/strips.tsx";
import { notificationTabProvider } from "../../notification/tab/NotificationTabViewModel.ts";
import { unreadCountsViewModelProvider } from "../../notification/UnreadCountsViewModel.ts";
import { wishToBlock } from "../../things/menu/blockUser.ts";
import { blockedAccountsProvider } from "./blockedAccounts.ts";

async function unblockUser({ id, fullname }: UserSimple): Promise<void> {
  const list = blockedAccountsProvider.read();
  const unblocked = atOnce(
    () => wishToBlock(id, false, true),
    (isUnblocked) => (isUnblocked ? list.remove(id) : list.bringBack((user) => user.id === id)),
  );
  if (!(await accepted(unblocked))) return;
  // What they post is to return there, and what they wrote or did counts among the unread again.
  void loadStrips(homeFeedViewModelProvider.read().refreshData());
  void unreadCountsViewModelProvider.read().count();
  const told = notificationTabProvider.read().list;
  if (told.state.items) void told.renew();
  showSuccessMessage(t("block-list.unblock-successfully", fullname));
}

/** Unblocks somebody when the user is sure. They leave the list at once, and come back when the server refuses. */
export async function askToUnblock(user: UserSimple): Promise<boolean> {
  const isSure = await ask({
    title: t("block-list.title-popup", user.fullname),
    message: t("block-list.content-popup-confirm"),
    replaceText: [user.fullname],
    okText: t("block-list.unblock"),
    cancelText: t("block-account.cancel"),
  });
  if (isSure) void unblockUser(user);
  return isSure;
}
