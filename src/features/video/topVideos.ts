import { Broadcast } from "../../core/state/Broadcast.ts";
import type { LoadPage } from "../../core/state/PagedList.ts";
import { provider, providerFamily } from "../../core/state/ViewModel.ts";
import type { FeedObject } from "../feed/feedObjects.ts";
import { ObjectList } from "../feed/ObjectList.ts";
import type { PostInfo } from "../feed/records.ts";
import { tellingFirst } from "../ranking/tellingFirst.ts";
import { VideoListClient } from "./VideoListClient.ts";

/** What the user has just posted. */
const newVideos = new Broadcast<PostInfo>();

/** A ranking of posts with a video. Whoever posts one finds it on top, as far as there is a ranking yet. */
class VideoList extends ObjectList<PostInfo, number> {
  private readonly stopTakingIn = newVideos.sub((post) => {
    if (this.state.items?.length) this.putFirst(post);
  });

  override dispose(): void {
    super.dispose();
    this.stopTakingIn();
  }

  protected override objectOf(record: PostInfo): FeedObject {
    return { kind: "post", record };
  }
}

/** The best of the ranking, for the home screen. */
export const topVideosInHome = provider(
  () => new VideoList(async () => ({ items: await VideoListClient.loadBestVideos(), next: null })),
);

/** The whole ranking, or those of it that a keyword finds. Who opens it finds the strip as new. */
export const topVideosProvider = providerFamily((keyword: string) => {
  const load: LoadPage<PostInfo, number> = VideoListClient.loadListVideo(keyword);
  return new VideoList(keyword ? load : tellingFirst(load, (best) => topVideosInHome.read().show(best)));
});

/** Puts what the user has just posted on top of the rankings that are there. */
export const showNewVideo = (post: PostInfo): void => newVideos.broadcast(post);
