import { comingPage } from "../../widgets/comingPage.ts";

export const openDiscoverEvent = comingPage<{ userId: string | undefined }>("/DiscoverEventScreen");
export const openEventDetail = comingPage<{ eventId: string }>("/event_detail");
export const openCreateEvent = comingPage("/create_event");
