import type { FeedType } from "../../core/enumerations/feed.ts";
import { PagedList } from "../../core/PagedList.ts";
import { feedObjectOf, keepFeed, leaveFeeds, recordsOf, type FeedKind, type FeedObject } from "./feedObjects.ts";
import type { FeedInfo } from "./records.ts";

const TYPES: Record<FeedKind, FeedType> = {
  post: "POST_TRENDING",
  donateTarget: "DONATE_TARGET_TRENDING",
  event: "EVENT",
  milestone: "MILESTONE",
  journey: "JOURNEY",
};

/** An item that the device makes, as the server will send it later. */
function itemFor({ kind, record }: FeedObject): FeedInfo {
  return { id: (kind === "post" && record.id) || String(Date.now()), type: TYPES[kind], [kind]: record };
}

function isThere(item: FeedInfo): boolean {
  const object = feedObjectOf(item);
  return !object || recordsOf(object.kind).latest(object.record) !== undefined;
}

/** A list of feed items in pages. What it gets shows everywhere, and what is deleted or blocked anywhere leaves it. */
export class FeedList<Cursor = string> extends PagedList<FeedInfo, Cursor> {
  private readonly stopLeaving = leaveFeeds.sub((leaves) =>
    this.drop((item) => {
      const object = feedObjectOf(item);
      return object !== undefined && leaves(object);
    }),
  );

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  /** Puts something on top that was just created or edited. Where it stood before, it is no more. */
  putOnTop(object: FeedObject): FeedInfo {
    recordsOf(object.kind).keepChanged(object.record);
    const before = this.state.items?.find((item) => item[object.kind]?.id === object.record.id);
    const item = before ? { ...before, [object.kind]: object.record } : itemFor(object);
    this.putFirst(item);
    return item;
  }

  protected override learnKept(items: readonly FeedInfo[]): void {
    for (const item of items) {
      const object = feedObjectOf(item);
      if (object) recordsOf(object.kind).keepUnknown([object.record]);
    }
  }

  protected override accept(items: readonly FeedInfo[]): readonly FeedInfo[] {
    keepFeed(items);
    return items.filter(isThere);
  }
}
