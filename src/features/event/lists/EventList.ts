import type { FeedObject } from "../../feed/feedObjects.ts";
import { ObjectList } from "../../feed/ObjectList.ts";
import type { EventModel } from "../records.ts";

/** Events in pages. */
export class EventList extends ObjectList<EventModel, number> {
  protected override objectOf(record: EventModel): FeedObject {
    return { kind: "event", record };
  }
}
