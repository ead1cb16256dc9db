import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { keepForNextRun } from "../../../core/state/keepForNextRun.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { NotificationListClient } from "../NotificationListClient.ts";
import { notifications } from "../notifications.ts";
import { UserNotification } from "../records.ts";
import { sentenceOf } from "../sentences/sentenceOf.ts";

const KEPT = 20;
const cachedNotifications = preference("notification", s.listOf(UserNotification), { later: true });

/** What the signed-in user is told, the newest first. What this version can't put in words is left out. */
export class NotificationList extends PagedList<UserNotification> {
  constructor() {
    super(async (cursor) => {
      const { list, nextPageId } = await NotificationListClient.getListNotification(cursor);
      return { items: list, next: nextPageId };
    });
    keepForNextRun(this, cachedNotifications, KEPT);
  }

  protected override learnKept(items: readonly UserNotification[]): void {
    notifications.keepUnknown(items);
  }

  protected override accept(items: readonly UserNotification[]): readonly UserNotification[] {
    notifications.keep(items);
    return items.filter((item) => sentenceOf(item) !== undefined);
  }
}
