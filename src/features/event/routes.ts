import { page } from "../../core/navigation/page.tsx";

/** Events to find: the highlighted ones, those near the user, those they have answered and those that are over. */
export const openDiscoverEvent = page("/DiscoverEventScreen", () => import("./hub/DiscoverEventScreen.tsx"));
export const openEventDetail = page("/event_detail", () => import("./detail/EventDetailScreen.tsx"));
/** Without the id of an event to edit, it makes a new one. */
export const openCreateEvent = page("/create_event", () => import("./editor/CreateEventScreen.tsx"));
/** Who follows an event and who takes part. */
export const openListResponseEvent = page("/list_response_event", () => import("./detail/ListResponseEventScreen.tsx"));
/** The events of somebody, given by `userId`, or only those of one of their campaigns, by `donateTargetId`. */
export const openListEvent = page("/ListEventScreen", () => import("./lists/ListEventScreen.tsx"));
/** The events that the signed-in user has answered. */
export const openListEventFollowed = page(
  "/ListEventFollowedScreen",
  () => import("./followed/ListEventFollowedScreen.tsx"),
);
/** Asks which of them to show. Gives the choice, or nothing when it is left by the device's own way back. */
export const openFilterEvent = page("/FilterEventScreen", () => import("./followed/FilterEventScreen.tsx"));
