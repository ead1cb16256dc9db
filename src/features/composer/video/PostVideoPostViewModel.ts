import { provider, useViewModel, useViewState, ViewModel } from "../../../core/state/ViewModel.ts";
import type { OwnTarget } from "../../campaign/routes.ts";
import type { BankAccountTransaction } from "../../statement/records.ts";

/** A video post that exists only once its files have reached the server. */
export interface CreateVideoPostModel {
  /** Where its cover is on this device, as an address that pictures can be shown from. It also tells the posts apart. */
  readonly thumbnail: string;
  /** How much has reached the server, from 0 to 1; nothing while that can't be told. */
  readonly progress?: number | undefined;
  readonly content?: string | undefined;
  readonly donateTarget?: OwnTarget | undefined;
  readonly bankAccountTransaction?: BankAccountTransaction | undefined;
  /** Stops its upload, wherever that stands. */
  readonly end: AbortController;
}

interface PostVideoPostState {
  /** The newest first. */
  readonly posts: readonly CreateVideoPostModel[];
}

/** The video posts that are still on their way to the server. Who signs out gives them up. */
export class PostVideoPostViewModel extends ViewModel<PostVideoPostState> {
  constructor() {
    super({ posts: [] });
  }

  override dispose(): void {
    super.dispose();
    for (const { end } of this.state.posts) end.abort();
  }

  add(post: CreateVideoPostModel): void {
    this.update({ posts: [post, ...this.state.posts] });
  }

  showProgress(thumbnail: string, progress: number): void {
    const { posts } = this.state;
    this.update({ posts: posts.map((post) => (post.thumbnail === thumbnail ? { ...post, progress } : post)) });
  }

  remove(thumbnail: string): void {
    this.update({ posts: this.state.posts.filter((post) => post.thumbnail !== thumbnail) });
  }

  /** Gives up a post with all that is still to be sent of it. */
  cancelPost({ thumbnail, end }: CreateVideoPostModel): void {
    end.abort();
    this.remove(thumbnail);
  }
}

export const postVideoPostViewModelProvider = provider(() => new PostVideoPostViewModel());

export function usePostsUnderWay(): readonly CreateVideoPostModel[] {
  return useViewState(useViewModel(postVideoPostViewModelProvider), ({ posts }) => posts);
}
