import type { LoadPage } from "../../../core/state/PagedList.ts";
import { published } from "../../composer/publishing.ts";
import type { FeedObject } from "../../things/feedObjects.ts";
import { ObjectList } from "../../things/ObjectList.ts";
import type { EventModel } from "../records.ts";

/** Events in pages. One that the user creates finds its place among them. */
export class EventList extends ObjectList<EventModel, number> {
  private readonly stopPublished = published.sub(({ object }) => {
    if (object.kind === "event" && this.state.items) void this.renew();
  });

  constructor(load: LoadPage<EventModel, number>, donateTargetId?: string) {
    super(load);
    this.donateTargetId = donateTargetId;
  }

  override dispose(): void {
    super.dispose();
    this.stopPublished();
  }

  protected override objectOf(record: EventModel): FeedObject {
    return { kind: "event", record };
  }
}
