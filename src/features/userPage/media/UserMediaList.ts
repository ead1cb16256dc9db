import type { Media } from "../../../core/records/media.ts";
import { Broadcast } from "../../../core/state/Broadcast.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import type { PutBack } from "../../feed/MediaViewModel.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { mediaDeletionsProvider } from "./MediaDeletions.ts";

const PAGE = 40;

/** Everything that somebody has uploaded, without what they have just deleted. */
export class UserMediaList extends PagedList<Media> {
  /** A deletion was taken back, or refused. */
  readonly cameBack = new Broadcast<PutBack>();

  constructor(userId: string) {
    super(async (cursor) => {
      const { list, nextPageId, count } = await UserClient.getUserMedias(PAGE, userId, cursor);
      return { items: list, next: nextPageId || undefined, total: count };
    });
  }

  readonly isThere = ({ id }: Media): boolean => !mediaDeletionsProvider.read().state.hidden.has(id);

  get shown(): readonly Media[] {
    return this.state.items?.filter(this.isThere) ?? [];
  }

  /** How many there are, also of those that have yet to arrive. */
  get shownTotal(): number {
    const { items = [], total = items.length } = this.state;
    return total - (items.length - this.shown.length);
  }

  /** For somebody who swipes on: they ask again for what didn't come. */
  async loadMore(): Promise<readonly Media[]> {
    await (this.state.failed === "more" ? this.retry() : this.more());
    return this.shown;
  }

  delete(media: Media, takesPost = false): void {
    const putBack = () => {
      const index = this.shown.findIndex(({ id }) => id === media.id);
      if (index >= 0) this.cameBack.broadcast({ media, index });
    };
    mediaDeletionsProvider.read().delete(media, putBack, takesPost);
  }
}
