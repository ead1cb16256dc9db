import type { Loaded } from "../../../core/state/Loaded.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { EventClient } from "../EventClient.ts";
import { EventList } from "../lists/EventList.ts";
import type { EventModel } from "../records.ts";

export const MOST_RELATED = 5;

/** One more than are shown, since the event itself may be among them. */
const relatedTo = (categoryId: string | undefined) => EventClient.getEvent({ status: 1, categoryId }, MOST_RELATED + 1);

/** One event's page. */
export class EventDetailViewModel {
  readonly event: Loaded<EventModel>;
  /** Events of the same category, or of any for an event that has none. The event itself may be among them. */
  readonly related = new EventList(relatedTo(undefined));
  private categoryId: string | undefined;

  constructor(id: string) {
    this.event = loadedObject("event", id);
  }

  dispose(): void {
    this.event.dispose();
    this.related.dispose();
  }

  async loadRelated(categoryId: string | undefined): Promise<void> {
    const isSame = categoryId === this.categoryId;
    this.categoryId = categoryId;
    await this.related.reload(isSame ? undefined : relatedTo(categoryId));
  }
}
