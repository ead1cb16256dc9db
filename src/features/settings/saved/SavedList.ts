import type { LoadPage } from "../../../core/state/PagedList.ts";
import type { FeedInfo, MyActivitySaved } from "../../feed/records.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { feedObjectOf, type FeedObject } from "../../things/feedObjects.ts";
import { ObjectList } from "../../things/ObjectList.ts";
import { savedPostChange } from "../../things/saves.ts";

/** Something saved, as feeds carry it, with the kind under which it was saved and the time. */
export type SavedItem = FeedInfo & Pick<MyActivitySaved, "createdTime">;

/** What the list is narrowed to. An empty type lets everything through. */
export interface Filter {
  readonly type: string;
  readonly subType?: string;
  readonly label: string;
}

const savedPages =
  ({ type, subType }: Filter): LoadPage<SavedItem, string> =>
  async (cursor) => {
    const { list, nextPageId } = await UserClient.getListMyActivitySaved(type, subType, cursor);
    const items = list.map(({ eventFrontendDto: event, milestoneFrontendDto: milestone, ...item }) => ({
      ...item,
      event,
      milestone,
    }));
    return { items: items.filter((item) => feedObjectOf(item)), next: nextPageId };
  };

/** What the signed-in user has saved. It follows what is saved and taken back elsewhere. */
export class SavedList extends ObjectList<SavedItem> {
  private readonly stopFollowing = savedPostChange.sub(({ id, saved }) => {
    const isIt = (item: SavedItem) => feedObjectOf(item)?.record.id === id;
    if (!saved) return this.drop(isIt);
    this.bringBack(isIt);
    void this.renew();
  });

  constructor(filter: Filter) {
    super(savedPages(filter));
  }

  narrow(filter: Filter): void {
    void this.reload(savedPages(filter));
  }

  override dispose(): void {
    super.dispose();
    this.stopFollowing();
  }

  protected override objectOf(item: SavedItem): FeedObject | undefined {
    return feedObjectOf(item);
  }
}
