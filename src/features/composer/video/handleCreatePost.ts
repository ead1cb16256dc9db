import { sessionNumber } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { PostClient } from "../../feed/PostClient.ts";
import type { PostInfo } from "../../feed/records.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { getRatioImage } from "../../media/pictures/pictures.ts";
import { keepSent, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { increaseNbPost } from "../../profile/fullProfile.ts";
import { forCampaign } from "../../things/forCampaign.ts";
import { showNewVideo } from "../../video/topVideos.ts";
import { published, type CreateOnce } from "../publishing.ts";
import { postVideoPostViewModelProvider, type CreateVideoPostModel } from "./PostVideoPostViewModel.ts";

interface Files {
  readonly video: File;
  readonly cover: File;
}

/** What a step gives, unless the post was given up meanwhile. */
async function still<Result>(step: Promise<Result>, { end: { signal } }: CreateVideoPostModel): Promise<Result> {
  const result = await step;
  signal.throwIfAborted();
  return result;
}

/** Sends the video, then its cover. Gives the session that the server knows them by. */
async function upload({ video, cover }: Files, post: CreateVideoPostModel): Promise<string> {
  const { signal } = post.end;
  const half = (start: number) => (sent: number) =>
    postVideoPostViewModelProvider.read().showProgress(post.thumbnail, start + sent / 2);

  const ratio = await still(getRatioImage(cover), post);
  const sessionId = await still(MediaClient.initMediaUpload("POST"), post);
  signal.addEventListener("abort", () => uploadQueue.cancel(sessionId));
  const ofVideo = { type: "VIDEO", file: video, onProgress: half(0) } as const;
  try {
    const mediaId = await still(uploadQueue.upload({ sessionId, ...ofVideo }), post);
    keepSent(video, mediaId);
    const ofCover = { type: "THUMBNAIL_VIDEO", file: cover, mediaId, ratio, onProgress: half(0.5) } as const;
    await still(uploadQueue.upload({ sessionId, ...ofCover }), post);
    await still(MediaClient.completeUploadMedia(sessionId), post);
    return sessionId;
  } catch (failure) {
    // The server needn't wait for more in this session.
    if (!signal.aborted) MediaClient.completeUploadMedia(sessionId).catch(() => {});
    throw failure;
  }
}

function create(mediaUploadSessionId: string, post: CreateVideoPostModel): Promise<PostInfo> {
  const { content, bankAccountTransaction } = post;
  const request = {
    content,
    type: "MEDIA",
    mediaUploadSessionId,
    bankAccountTransactionId: bankAccountTransaction?.id,
  };
  // The upload takes its time.
  return forCampaign(post.donateTarget, (donateTargetId) =>
    PostClient.createPost({ ...request, donateTargetId }, "VIDEO"),
  );
}

/**
 * Publishes a video while its author goes on. Until it takes its place, a card shows how far it has got. False when it is
 * still to be published: it failed, which its author has been told, or their sign-in ended meanwhile.
 */
export async function handleCreatePost(
  files: Files,
  written: Pick<CreateVideoPostModel, "content" | "donateTarget" | "bankAccountTransaction">,
  createOnce: CreateOnce<"post">,
): Promise<boolean> {
  const session = sessionNumber();
  const underWay = postVideoPostViewModelProvider.read();
  const post = { ...written, thumbnail: URL.createObjectURL(files.cover), end: new AbortController() };
  let sessionId: string | undefined;
  let isMade = false;
  underWay.add(post);
  try {
    const send = async () => {
      sessionId = await upload(files, post);
      const made = await create(sessionId, post);
      isMade = true;
      return made;
    };
    const record = await createOnce(send, {
      signOf: ({ medias }) => signOfFiles([files.video], medias),
      says: { ...files, ...written },
      edit({ id }, said) {
        // A post keeps its video.
        if (said.video !== files.video || said.cover !== files.cover) return undefined;
        const { content, donateTarget, bankAccountTransaction } = written;
        const [donateTargetId, bankAccountTransactionId] = [donateTarget?.id, bankAccountTransaction?.id];
        return () =>
          PostClient.editPost(id, () => ({ content, type: "MEDIA", donateTargetId, bankAccountTransactionId }));
      },
    });
    if (!record) return false;
    // It was given up when the server had it already.
    if (post.end.signal.aborted && isMade) await isDone(() => PostClient.deletePost(record.id));
    post.end.signal.throwIfAborted();
    underWay.remove(post.thumbnail);
    const object = { kind: "post", record } as const;
    homeFeedViewModelProvider.read().insertFeed(object, { isScrollOnTop: true });
    published.broadcast({ object });
    increaseNbPost(record.owner.id);
    showNewVideo(record);
    showToastSuccessMessage(t("post.create-new-post-video-success"));
    return true;
  } catch (failure) {
    // Its author gave it up, or left when the server may have had it already: then it isn't sent again.
    if (post.end.signal.aborted && (sessionId !== undefined || session === sessionNumber())) return true;
    underWay.remove(post.thumbnail);
    if (session === sessionNumber()) showFailure(failure, t("post.create-new-post-video-failed"));
    return false;
  } finally {
    URL.revokeObjectURL(post.thumbnail);
  }
}
