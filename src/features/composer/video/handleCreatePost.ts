import { logError } from "../../../core/log.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { showErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { PostClient } from "../../feed/PostClient.ts";
import type { PostInfo } from "../../feed/records.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { getRatioImage } from "../../media/pictures/pictures.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { increaseNbPost } from "../../profile/fullProfile.ts";
import { showNewVideo } from "../../video/topVideos.ts";
import { published } from "../publishing.ts";
import { postVideoPostViewModelProvider, type CreateVideoPostModel } from "./PostVideoPostViewModel.ts";

interface Files {
  readonly video: File;
  readonly cover: File;
}

/** Sends the video, then its cover, then the post that they belong to. Once that was given up, it goes no further. */
async function send({ video, cover }: Files, post: CreateVideoPostModel): Promise<PostInfo> {
  const { signal } = post.end;
  const still = async <Result>(step: Promise<Result>): Promise<Result> => {
    const result = await step;
    signal.throwIfAborted();
    return result;
  };
  const half = (start: number) => (sent: number) =>
    postVideoPostViewModelProvider.read().showProgress(post.thumbnail, start + sent / 2);

  const ratio = await still(getRatioImage(cover));
  const sessionId = await still(MediaClient.initMediaUpload("POST"));
  signal.addEventListener("abort", () => uploadQueue.cancel(sessionId));
  const upload = { sessionId, type: "VIDEO", file: video, onProgress: half(0) } as const;
  try {
    const mediaId = await still(uploadQueue.upload(upload));
    const ofCover = { type: "THUMBNAIL_VIDEO", file: cover, mediaId, ratio, onProgress: half(0.5) } as const;
    await still(uploadQueue.upload({ sessionId, ...ofCover }));
    await still(MediaClient.completeUploadMedia(sessionId));
    const created = await PostClient.createPost(
      {
        content: post.content,
        type: "MEDIA",
        mediaUploadSessionId: sessionId,
        donateTargetId: post.donateTarget?.id,
        bankAccountTransactionId: post.bankAccountTransaction?.id,
      },
      "VIDEO",
    );
    // It was given up when the server had it already.
    if (signal.aborted) await PostClient.deletePost(created.id);
    return await still(Promise.resolve(created));
  } catch (failure) {
    // The server needn't wait for more in this session.
    if (!signal.aborted) MediaClient.completeUploadMedia(sessionId).catch(() => {});
    throw failure;
  }
}

/**
 * Publishes a video while its author goes on. Until it takes its place, a card shows how far it has got. False when it is
 * still to be published: it failed, which its author has been told, or their sign-in ended meanwhile.
 */
export async function handleCreatePost(
  files: Files,
  written: Pick<CreateVideoPostModel, "content" | "donateTarget" | "bankAccountTransaction">,
): Promise<boolean> {
  const session = sessionNumber();
  const underWay = postVideoPostViewModelProvider.read();
  const post = { ...written, thumbnail: URL.createObjectURL(files.cover), end: new AbortController() };
  underWay.add(post);
  try {
    const record = await send(files, post);
    underWay.remove(post.thumbnail);
    const object = { kind: "post", record } as const;
    homeFeedViewModelProvider.read().insertFeed(object, { isScrollOnTop: true });
    published.broadcast({ object });
    increaseNbPost(record.owner.id);
    showNewVideo(record);
    showToastSuccessMessage(t("post.create-new-post-video-success"));
    return true;
  } catch (failure) {
    if (post.end.signal.aborted) return session === sessionNumber();
    logError("A video wasn't published", failure);
    underWay.remove(post.thumbnail);
    showErrorMessage(t("post.create-new-post-video-failed"));
    return false;
  } finally {
    URL.revokeObjectURL(post.thumbnail);
  }
}
