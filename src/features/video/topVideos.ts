import { provider } from "../../core/ViewModel.ts";
import type { FeedObject } from "../feed/feedObjects.ts";
import { ObjectList } from "../feed/ObjectList.ts";
import type { PostInfo } from "../feed/records.ts";
import { VideoListClient } from "./VideoListClient.ts";

/** A list of posts with a video. */
class VideoList extends ObjectList<PostInfo, number> {
  protected override objectOf(record: PostInfo): FeedObject {
    return { kind: "post", record };
  }
}

const IN_HOME = 10;

/** The best of the ranking, for the home screen. */
export const topVideosInHome = provider(
  () => new VideoList(async () => ({ items: await VideoListClient.loadListVideo("", 1, IN_HOME), next: null })),
);
