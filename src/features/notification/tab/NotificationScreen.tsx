import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, type ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/no_notification_yet.svg";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { useMainMenuToTopOrRefresh } from "../../../core/navigation/mainMenu.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { clearNotifications } from "../../../platform/push/push.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import type { RefreshAreaHandle } from "../../../widgets/lists/RefreshArea.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useBlockedAmong } from "../../profile/follows.ts";
import { pushedMessage } from "../NotificationService.tsx";
import type { UserNotification } from "../records.ts";
import { unreadCountsViewModelProvider } from "../UnreadCountsViewModel.ts";
import { ListInterestedUserWidget } from "./ListInterestedUserWidget.tsx";
import { NotificationItem } from "./NotificationItem.tsx";
import { notificationTabProvider } from "./NotificationTabViewModel.ts";

/** So long a notification counts as new, in milliseconds. */
const NEW = 2 * 3_600_000;

/** Chats have a list of their own. */
const CHATS = ["ACTIVITY_FOR_NOTIFICATION_MESSAGE", "ACTIVITY_FOR_NOTIFICATION_MESSAGE_SYSTEM"];

const isNew = (item: UserNotification, now: number) => now - formatServerDate(item.createdTime).getTime() < NEW;

/** Draws the rows in two groups, with the suggested people between them. */
const rowAt = (now: number) => (item: UserNotification, index: number, items: readonly UserNotification[]) => {
  const before = items[index - 1];
  const isLater = !isNew(item, now);
  const isFirst = !before || isLater !== !isNew(before, now);
  return (
    <>
      {isFirst && isLater && <ListInterestedUserWidget />}
      {isFirst && (
        <div className="px-4">
          <SectionHeading title={isLater ? t("notification.previous") : t("notification.newest")} />
        </div>
      )}
      <NotificationItem notification={item} />
    </>
  );
};

/** Tells which to leave out, as somebody who has been blocked since did what they tell. */
function useIsShown(items: readonly UserNotification[] | undefined): (item: UserNotification) => boolean {
  const actors = useMemo(() => (items ?? []).flatMap(({ actor }) => actor?.id ?? []), [items]);
  const blocked = useBlockedAmong(actors);
  return useCallback(({ actor }) => !actor || !blocked.has(actor.id), [blocked]);
}

function MarkAsReadAll(): ReactNode {
  const model = useViewModel(notificationTabProvider);
  const hasRows = useViewState(model.list, ({ items }) => items !== undefined && items.length > 0);
  const hasUnread = useViewState(useViewModel(unreadCountsViewModelProvider), (counts) => counts.notifications > 0);
  if (!hasRows || !hasUnread) return null;
  return (
    <button type="button" className="text-title-small min-h-10 px-4 text-14" onClick={() => void model.markAsReadAll()}>
      {t("notification.mark-as-read")}
    </button>
  );
}

/** The tab that tells what others did, and whom one may want to follow. */
export default function NotificationScreen(): ReactNode {
  const model = useViewModel(notificationTabProvider);
  const { now } = useViewState(model, (state) => state);
  const drawRow = useMemo(() => rowAt(now), [now]);
  const items = useViewState(model.list, (list) => list.items);
  const isShown = useIsShown(items);
  const oldest = items?.findLast(isShown);
  const place = useRef<HTMLDivElement>(null);
  const area = useRef<RefreshAreaHandle>(null);

  // Before the list looks whether it has to load.
  useLayoutEffect(() => void model.renew(), [model]);
  // Each time that the tab is opened.
  useEffect(() => {
    const observer = new IntersectionObserver(([entry]) => {
      if (!entry?.isIntersecting) return;
      void clearNotifications(); // whoever reads the list knows them already
      model.lookAgain();
    });
    observer.observe(place.current!);
    return () => observer.disconnect();
  }, [model]);
  useEffect(() => {
    const stopListening = pushedMessage.sub(({ type = "" }) => {
      if (!CHATS.includes(type)) void model.renewList();
    });
    const stopWaiting = whenBack(() => void model.renew());
    return () => {
      stopListening();
      stopWaiting();
    };
  }, [model]);
  useMainMenuToTopOrRefresh("notifications", () => area.current?.toTopOrRefresh());

  const nothing = <NoDataWidget image={emptyPicture} text={t("notification.no-notification-yet")} />;
  return (
    <div ref={place} className="flex min-h-0 grow flex-col">
      <MAppBar title={t("notification.title")} showBack={false} actions={<MarkAsReadAll />} />
      <PagedListView
        ref={area}
        list={model.list}
        itemSize={72}
        filter={isShown}
        onRefresh={() => model.loadSurroundings()}
        empty={<ListInterestedUserWidget otherwise={nothing} />}
        lastWords={oldest && isNew(oldest, now) && <ListInterestedUserWidget />}
      >
        {drawRow}
      </PagedListView>
    </div>
  );
}
