import { once } from "../../../core/server/once.ts";
import { atOnce } from "../../../core/state/atOnce.ts";
import { lookAgainOnceBack } from "../../../core/state/lookAgain.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { interestedNtfSc } from "../../profile/people/followLists.ts";
import { NotificationListClient } from "../NotificationListClient.ts";
import { notifications } from "../notifications.ts";
import { unreadCountsViewModelProvider } from "../UnreadCountsViewModel.ts";
import { NotificationList } from "./NotificationList.ts";

interface NotificationTabState {
  /** When somebody last looked, or something came: how old the notifications are is counted from then. */
  readonly now: number;
}

/** What the signed-in user is told, and whom they may want to follow. All requests go out together. */
export class NotificationTabViewModel extends ViewModel<NotificationTabState> {
  readonly list = new NotificationList();

  constructor() {
    super({ now: Date.now() });
  }

  override dispose(): void {
    super.dispose();
    this.list.dispose();
  }

  /** Brings what others have just done. The unread ones are counted wherever that is told. */
  async renewList(): Promise<void> {
    const { items } = this.list.state;
    await this.list.renew();
    if (this.list.state.items === items) lookAgainOnceBack(); // it failed, and nothing else tells of them
    this.lookAgain();
  }

  /** Brings what is new, and takes nothing away that somebody reads. */
  async renew(): Promise<void> {
    await Promise.all([this.renewList(), this.loadSurroundings()]);
  }

  async loadSurroundings(): Promise<void> {
    await Promise.all([interestedNtfSc.read().renew(), unreadCountsViewModelProvider.read().count()]);
    this.lookAgain();
  }

  lookAgain(): void {
    this.update({ now: Date.now() });
  }

  async markAsReadAll(): Promise<void> {
    const unread = (this.list.state.items ?? []).filter((each) => !notifications.latest(each)?.read);
    const markOnce = () =>
      once()<unknown>(NotificationListClient.markAllNotificationAsRead, {
        find: async () => {
          const { list } = await NotificationListClient.getListNotification();
          return !list.some(({ id, read }) => !read && unread.some((each) => each.id === id)) || undefined;
        },
      });
    const show = (read: boolean) => {
      for (const { id } of unread) notifications.change(id, { read });
    };
    await accepted(atOnce(markOnce, show));
    await this.renew();
  }
}

export const notificationTabProvider = provider(() => new NotificationTabViewModel());
