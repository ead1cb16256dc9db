import { Broadcast } from "../../core/state/Broadcast.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage, showToastErrorMessage } from "../../widgets/dialogs/messages.tsx";
import type { FeedObject } from "../feed/feedObjects.ts";
import { isGone, whenGone } from "../feed/gone.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import type { EditPostRequest, PostInfo } from "../feed/records.ts";
import { increaseNbPost } from "../profile/fullProfile.ts";

interface Published {
  readonly object: FeedObject;
  /** It comes into sight, wherever its author is reading. */
  readonly isScrollOnTop?: boolean | undefined;
}

/** Tells the page of its author, which shows it first, that something was created or shared. */
export const published = new Broadcast<Published>();

/** Shows first, in the feed and on its author's page, what the signed-in user has just created or shared. */
export function showPublished(object: FeedObject, options: Pick<Published, "isScrollOnTop"> = {}): void {
  homeFeedViewModelProvider.read().insertFeed(object, options);
  published.broadcast({ object, ...options });
}

/**
 * Has a post created, and shows it. False when it wasn't: the user has then been told why, and their editor keeps all
 * that they wrote. `create` gives nothing when it has told them itself.
 */
export async function publishPost(create: () => Promise<PostInfo | undefined>): Promise<boolean> {
  const post = await attempt(create);
  if (!post) return false;
  showPublished({ kind: "post", record: post });
  increaseNbPost(post.owner.id);
  showSuccessMessage(t("post.create-new-post-success"));
  return true;
}

/**
 * Saves what a post has become, and shows it. False when that failed, which the user has been told: by `failed`, or as by
 * `publishPost`.
 */
export async function savePost(
  post: PostInfo,
  request: EditPostRequest,
  { failed }: { readonly failed?: string } = {},
): Promise<boolean> {
  const save = async () => {
    const saved = await PostClient.editPost(post.id, request);
    // It is saved now, whether or not it can be read again.
    return PostClient.getPostById(post.id).catch(() => saved);
  };
  const tell = (failure: unknown) => {
    if (failed === undefined || isGone("post", failure)) throw failure;
    showToastErrorMessage(failed);
  };
  const edited = await attempt(() => save().catch(tell), whenGone({ kind: "post", record: post }));
  if (!edited) return false;
  homeFeedViewModelProvider.read().updateFeed({ kind: "post", record: edited });
  showSuccessMessage(t("post.edit-post-success"));
  return true;
}
