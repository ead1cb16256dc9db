import { Broadcast } from "../../core/state/Broadcast.ts";
import type { LoadPage } from "../../core/state/PagedList.ts";
import { provider, providerFamily } from "../../core/state/ViewModel.ts";
import type { PostInfo } from "../feed/records.ts";
import { newBlock } from "../profile/follows.ts";
import { tellingFirst } from "../ranking/tellingFirst.ts";
import type { FeedObject } from "../things/feedObjects.ts";
import { ObjectList } from "../things/ObjectList.ts";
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

/** The best of the ranking. Others take the places of somebody who was blocked. */
class BestVideos extends VideoList {
  private readonly stopListening = newBlock.sub(() => void this.reload());

  constructor() {
    super(async () => ({ items: await VideoListClient.loadBestVideos(), next: null }));
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }
}

/** For the home screen. */
export const topVideosInHome = provider(() => new BestVideos());

/** The whole ranking, or those of it that a keyword finds. Who opens it finds the strip as new. */
export const topVideosProvider = providerFamily((keyword: string) => {
  const load: LoadPage<PostInfo, number> = VideoListClient.loadListVideo(keyword);
  return new VideoList(keyword ? load : tellingFirst(load, (best) => topVideosInHome.read().show(best)));
});

/** Puts what the user has just posted on top of the rankings that are there. */
export const showNewVideo = (post: PostInfo): void => newVideos.broadcast(post);
