import { page } from "../../core/navigation/page.tsx";

/** What somebody was told, as a tab of the main frame. */
export const openNotification = page("/notification_screen", () => import("./tab/NotificationScreen.tsx"));
/** A message of the operator. */
export const openGenericDetail = page("/generic_detail_screen", () => import("./GenericDetailScreen.tsx"));
/** Why a campaign's owner doesn't want somebody's company. */
export const openDetailRequestNotification = page(
  "/detail_request_notification_sc",
  () => import("./DetailRequestNotificationScreen.tsx"),
);
