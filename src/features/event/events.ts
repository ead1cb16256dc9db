import { Records } from "../../core/state/Records.ts";
import type { EventModel } from "./records.ts";

class Events extends Records<EventModel> {
  /** Cards need the last comment alone, so lists may leave out the others, which the event's page shows. */
  protected override combine(sent: EventModel, known: EventModel): EventModel {
    const isShort = sent.lastComments.length === 0 && sent.nbComment > 0;
    return isShort ? { ...sent, lastComments: known.lastComments } : sent;
  }
}

/** The newest version of every event. */
export const events = new Events();
