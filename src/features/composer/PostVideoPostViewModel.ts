import { provider, useViewModel, useViewState, ViewModel } from "../../core/ViewModel.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { uploadQueue } from "../media/upload/uploadQueue.ts";
import type { BankAccountTransaction } from "../statement/records.ts";

export interface MediaUploadObject {
  /** Where the file is on this device, as an address that pictures can be shown from. */
  readonly path: string;
  /** In per cent; nothing until the upload has begun. */
  readonly progress?: number | undefined;
}

/** A video post that exists only once its files have reached the server. */
export interface CreateVideoPostModel {
  readonly mediaUploadSessionId: string;
  readonly mediaUploadObjects: readonly { readonly video: MediaUploadObject; readonly thumbnail: MediaUploadObject }[];
  readonly content?: string | undefined;
  readonly donateTarget?: DonateTarget | undefined;
  readonly bankAccountTransaction?: BankAccountTransaction | undefined;
}

interface PostVideoPostState {
  /** The newest first. */
  readonly posts: readonly CreateVideoPostModel[];
}

/** The video posts that are still on their way to the server. */
export class PostVideoPostViewModel extends ViewModel<PostVideoPostState> {
  constructor() {
    super({ posts: [] });
  }

  /** Takes in a new post, or how far one has got. */
  keep(post: CreateVideoPostModel): void {
    const { posts } = this.state;
    const isSame = (other: CreateVideoPostModel) => other.mediaUploadSessionId === post.mediaUploadSessionId;
    this.update({
      posts: posts.some(isSame) ? posts.map((other) => (isSame(other) ? post : other)) : [post, ...posts],
    });
  }

  /** Gives up a post with all that is still to be sent of it. */
  cancelPost(sessionId: string): void {
    uploadQueue.cancel(sessionId);
    this.update({ posts: this.state.posts.filter(({ mediaUploadSessionId }) => mediaUploadSessionId !== sessionId) });
  }
}

export const postVideoPostViewModelProvider = provider(() => new PostVideoPostViewModel());

export function usePostsUnderWay(): readonly CreateVideoPostModel[] {
  return useViewState(useViewModel(postVideoPostViewModelProvider), ({ posts }) => posts);
}
