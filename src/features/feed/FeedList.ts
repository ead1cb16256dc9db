import type { LoadPage } from "../../core/state/PagedList.ts";
import { feedObjectOf, recordsOf, type FeedKind, type FeedObject } from "../things/feedObjects.ts";
import { ObjectList } from "../things/ObjectList.ts";
import type { FeedType } from "./enumerations.ts";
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

/** A list of feed items in pages, such as the home feed. */
export class FeedList<Cursor = string> extends ObjectList<FeedInfo, Cursor> {
  /** The ids of items that the device has made, for which the server will send its own. */
  private readonly made = new Set<string>();
  /** Those of edited ones, which came from the server. */
  private readonly lifted = new Set<string>();

  constructor(load: LoadPage<FeedInfo, Cursor>, donateTargetId?: string) {
    super(load);
    this.donateTargetId = donateTargetId;
  }

  protected override objectOf(item: FeedInfo): FeedObject | undefined {
    return feedObjectOf(item);
  }

  /** The device doesn't know the id that the server gives to the item of something new. */
  protected override isSame(item: FeedInfo, put: FeedInfo): boolean {
    const [one, other] = [feedObjectOf(item), feedObjectOf(put)];
    return one !== undefined && one.kind === other?.kind && one.record.id === other.record.id;
  }

  protected override isFurtherDown({ id }: FeedInfo): boolean {
    return this.lifted.has(id);
  }

  /** Puts something on top that was just created or edited. Where it stood before, it is no more. */
  putOnTop(object: FeedObject): FeedInfo {
    recordsOf(object.kind).keepChanged(object.record);
    const made = itemFor(object);
    const before = this.state.items?.find((item) => this.isSame(item, made));
    const item = before ? { ...before, [object.kind]: object.record } : made;
    if (!before) this.made.add(item.id);
    else if (!this.made.has(item.id)) this.lifted.add(item.id);
    this.putFirst(item);
    return item;
  }
}
