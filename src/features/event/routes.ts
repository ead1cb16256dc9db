import type { EventStatus } from "../../core/enumerations/feed.ts";
import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openDiscoverEvent = comingPage<{ userId: string | undefined }>("/DiscoverEventScreen");
/** The status is that of the list from which the event is opened. */
export const openEventDetail = comingPage<{ eventId: string; status?: EventStatus | undefined }>("/event_detail");
/** Without the id of an event to edit, it makes a new one. */
export const openCreateEvent = comingPage<{ eventId?: string }>("/create_event");
/** Who follows an event and who takes part. */
export const openListResponseEvent = comingPage<{ eventId: string }>("/list_response_event");
/** Somebody's events, or only those of one of their campaigns. */
export const openListEvent = comingPage<{ userId: string; donateTargetId?: string }>("/ListEventScreen");
