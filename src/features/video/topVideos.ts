import { PagedList } from "../../core/PagedList.ts";
import { provider } from "../../core/ViewModel.ts";
import { keepFeedObjects, leaveFeeds } from "../feed/feedObjects.ts";
import { posts } from "../feed/posts.ts";
import type { PostInfo } from "../feed/records.ts";
import { VideoListClient } from "./VideoListClient.ts";

/** A list of posts with a video. What it gets shows everywhere, and what is deleted or blocked anywhere leaves it. */
class VideoList extends PagedList<PostInfo, number> {
  private readonly stopLeaving = leaveFeeds.sub((leaves) => this.drop((record) => leaves({ kind: "post", record })));

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  protected override accept(items: readonly PostInfo[]): readonly PostInfo[] {
    keepFeedObjects(items.map((record) => ({ kind: "post", record })));
    return items.filter((item) => posts.latest(item));
  }
}

const IN_HOME = 10;

/** The best of the ranking, for the home screen. */
export const topVideosInHome = provider(
  () => new VideoList(async () => ({ items: await VideoListClient.loadListVideo("", 1, IN_HOME), next: null })),
);
