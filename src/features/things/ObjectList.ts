import { PagedList } from "../../core/state/PagedList.ts";
import { keepFeedObjects, leaveFeeds, recordsOf, type FeedObject } from "./feedObjects.ts";

/**
 * A list of what people show each other. What it gets shows everywhere, and what is deleted or blocked anywhere leaves
 * it.
 */
export abstract class ObjectList<Item, Cursor = string> extends PagedList<Item, Cursor> {
  /** The campaign whose things alone are listed. */
  protected donateTargetId: string | undefined;
  private readonly stopLeaving = leaveFeeds.sub((leaves) =>
    this.drop((item) => {
      const object = this.objectOf(item);
      return object !== undefined && leaves(object, this.donateTargetId);
    }),
  );

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  /** What an item of the list shows. One of a later version may show nothing that the app knows. */
  protected abstract objectOf(item: Item): FeedObject | undefined;

  protected override learnKept(items: readonly Item[]): void {
    for (const { kind, record } of this.objectsOf(items)) recordsOf(kind).keepUnknown([record]);
  }

  protected override accept(items: readonly Item[]): readonly Item[] {
    keepFeedObjects(this.objectsOf(items));
    return items.filter((item) => {
      const object = this.objectOf(item);
      return !object || recordsOf(object.kind).latest(object.record) !== undefined;
    });
  }

  private objectsOf(items: readonly Item[]): readonly FeedObject[] {
    return items.flatMap((item) => this.objectOf(item) ?? []);
  }
}
