import type { Page } from "../../core/state/PagedList.ts";
import { posts } from "../feed/posts.ts";
import type { PostInfo } from "../feed/records.ts";
import type { FeedObject } from "../things/feedObjects.ts";
import { isGone } from "../things/gone.ts";
import { readObject } from "../things/loadedObject.ts";
import { ObjectList } from "../things/ObjectList.ts";
import { VideoListClient } from "./VideoListClient.ts";

async function loadOpened(postId: string): Promise<Page<PostInfo, string>> {
  const opened = readObject("post", postId);
  const [post, { items, isLast }] = await Promise.all([opened, VideoListClient.loadListVideoSuggestion(postId)]);
  return { items: [post, ...items], next: isLast ? undefined : items.at(-1)?.id };
}

/** The server knows no place after a video that was deleted or whose owner was blocked: then the one before it counts. */
async function loadFollowing(lastId: string, shown: readonly PostInfo[]): Promise<Page<PostInfo, string>> {
  for (const id of new Set([lastId, ...shown.map((post) => post.id).toReversed()])) {
    try {
      const { items, isLast } = await VideoListClient.loadListVideoSuggestion(id);
      return { items, next: isLast ? undefined : items.at(-1)?.id };
    } catch (failure) {
      if (!isGone("post", failure)) throw failure;
    }
  }
  return { items: [], next: undefined };
}

/**
 * The videos that one swipes through: the one that was opened, which plays at once where a list has brought it, and
 * those that follow it in the ranking.
 */
export class DetailVideoViewModel extends ObjectList<PostInfo> {
  /** So many pages the user has come to. They stay in their places, whatever leaves the lists. */
  private seen = 1;

  constructor(postId: string) {
    super((lastId) => (lastId === undefined ? loadOpened(postId) : loadFollowing(lastId, this.state.items ?? [])));
    const known = posts.get(postId);
    if (known) this.show([known]);
  }

  /** The user has come to a page. From the last video on, more are asked for, also after a failure. */
  see(index: number): void {
    this.seen = Math.max(this.seen, index + 1);
    const { items = [], failed } = this.state;
    if (index >= items.length - 1) void (failed ? this.retry() : this.more());
  }

  protected override objectOf(record: PostInfo): FeedObject {
    return { kind: "post", record };
  }

  protected override drop(leaves: (item: PostInfo) => boolean): void {
    const { items: before = [] } = this.state;
    const seen = new Set(before.slice(0, this.seen));
    super.drop((item) => !seen.has(item) && leaves(item));
    // All that was to follow may have been by somebody who was blocked.
    const { items: left = [] } = this.state;
    if (left.length < before.length && this.seen >= left.length) void this.more();
  }
}
