import { BusinessException } from "../../core/failures.ts";
import { Loaded } from "../../core/Loaded.ts";
import { providerFamily } from "../../core/ViewModel.ts";
import { keepFeedObjects, leaveAllFeeds } from "./feedObjects.ts";
import { PostClient } from "./PostClient.ts";
import { posts } from "./posts.ts";
import type { PostInfo } from "./records.ts";

async function loadPost(postId: string): Promise<PostInfo> {
  try {
    const post = await PostClient.getPost(postId);
    keepFeedObjects([{ kind: "post", record: post }]);
    return post;
  } catch (failure) {
    const isGone = failure instanceof BusinessException && failure.errorCode === "invalid-post-id";
    if (isGone) leaveAllFeeds("post", postId);
    throw failure;
  }
}

/** One post's page. It starts with the post as any list has brought it; draw `useRecord(posts, value)`. */
export const postDetailProvider = providerFamily(
  (postId: string) => new Loaded(() => loadPost(postId), posts.get(postId)),
);
