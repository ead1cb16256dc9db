import { Records } from "../../core/state/Records.ts";
import type { EventModel } from "./records.ts";

/** The newest version of every event. */
export const events = new Records<EventModel>({
  holds: ["owner", "category", "donateTarget"],
  gone: ({ nbComment }) => (nbComment === 0 ? ["endTime", "lastComment", "lastComments"] : ["endTime"]),
});
