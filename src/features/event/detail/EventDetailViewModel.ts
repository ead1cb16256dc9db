import { logError } from "../../../core/log.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import type { Loaded } from "../../../core/state/Loaded.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { leaveAllFeeds } from "../../feed/feedObjects.ts";
import { loadedObject } from "../../feed/loadedObject.ts";
import { EventClient } from "../EventClient.ts";
import { events } from "../events.ts";
import type { EventModel } from "../records.ts";

const MOST_RELATED = 5;

/** The server doesn't know the event, or no longer does. */
export const isMissing = (failure: unknown): boolean =>
  failure instanceof BusinessException && failure.errorCode === "invalid-param";

interface State {
  /** Further events of the same category, or of any for an event that has none. */
  readonly related: readonly EventModel[];
}

/** One event's page. */
export class EventDetailViewModel extends ViewModel<State> {
  readonly event: Loaded<EventModel>;
  private readonly id: string;

  constructor(id: string) {
    super({ related: [] });
    this.id = id;
    this.event = loadedObject("event", id, EventClient.eventDetail);
  }

  override dispose(): void {
    super.dispose();
    this.event.dispose();
  }

  async load(): Promise<void> {
    await this.event.load();
    if (isMissing(this.event.state.failure)) leaveAllFeeds("event", this.id);
  }

  async loadRelated(categoryId: string | undefined): Promise<void> {
    try {
      // One more than are shown, since the event itself may be among them.
      const { items } = await this.ask(EventClient.getEvent({ status: 1, categoryId }, MOST_RELATED + 1));
      events.keep(items);
      this.update({ related: items.filter(({ id }) => id !== this.id).slice(0, MOST_RELATED) });
    } catch (failure) {
      logError("The related events didn't load", failure);
    }
  }
}
