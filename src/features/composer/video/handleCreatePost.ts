import { isLost, UnsureException } from "../../../core/server/failures.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellMayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { posts } from "../../feed/posts.ts";
import type { PostInfo } from "../../feed/records.ts";
import { openPostDetail } from "../../feed/routes.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { getRatioImage } from "../../media/pictures/pictures.ts";
import { keepSent, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { increaseNbPost } from "../../profile/fullProfile.ts";
import { removeFeedObject } from "../../things/feedObjects.ts";
import { forCampaign } from "../../things/forCampaign.ts";
import { showNewVideo } from "../../video/topVideos.ts";
import { idsOf } from "../attaching/Attachments.ts";
import { editFirst, published, type CreateOnce } from "../publishing.ts";
import { postVideoPostViewModelProvider, type CreateVideoPostModel } from "./PostVideoPostViewModel.ts";

interface Files {
  readonly video: File;
  readonly cover: File;
}

/** What a step gives, unless the post was given up meanwhile: then nothing else counts. */
async function still<Result>(step: Promise<Result>, { end: { signal } }: CreateVideoPostModel): Promise<Result> {
  try {
    return await step;
  } finally {
    signal.throwIfAborted();
  }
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

/** What only a look has found is never deleted: its author is told, and led to it. */
const leftToAuthor = ({ id }: PostInfo) => new UnsureException(() => void openPostDetail({ postId: id }));

/** Deletes what its author gave up when the server had it already. Where others have answered it, they are led there instead. */
async function takeBack(record: PostInfo): Promise<void> {
  const { id } = record;
  try {
    const { nbComment, nbLike } = await PostClient.getPost(id);
    if (nbComment || nbLike) throw new Error("Others have seen it");
    await PostClient.deletePost(id);
  } catch {
    throw leftToAuthor(record);
  }
  removeFeedObject({ kind: "post", record });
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
  const { content, ...about } = written;
  const says = { content, ...idsOf(about) };
  let sessionId: string | undefined;
  let answered: PostInfo | undefined;
  underWay.add(post);
  try {
    const send = async () => {
      sessionId = await upload(files, post);
      return (answered = await create(sessionId, post));
    };
    const record = await createOnce(send, {
      signOf: ({ medias }) => signOfFiles([files.video], medias),
      says: { ...files, ...says },
      edit(made, said) {
        // A post keeps its video.
        if (said.video !== files.video || said.cover !== files.cover) return undefined;
        return () => editFirst(made, said, { type: "MEDIA", ...says });
      },
    });
    if (!record) return false;
    const { aborted } = post.end.signal;
    if (aborted && record !== answered) throw leftToAuthor(record);
    if (aborted) await takeBack(record);
    post.end.signal.throwIfAborted();
    underWay.remove(post.thumbnail);
    if (!posts.latest(record)) return true; // its author has deleted it in the feed
    const object = { kind: "post", record } as const;
    homeFeedViewModelProvider.read().insertFeed(object, { isScrollOnTop: true });
    published.broadcast({ object });
    increaseNbPost(record.owner.id);
    showNewVideo(record);
    showToastSuccessMessage(t("post.create-new-post-video-success"));
    return true;
  } catch (failure) {
    const { aborted } = post.end.signal;
    const isHere = session === sessionNumber();
    underWay.remove(post.thumbnail);
    if (isHere && !aborted) showFailure(failure, t("post.create-new-post-video-failed"));
    if (isHere && aborted && isLost(failure))
      tellMayHaveArrived(
        failure instanceof UnsureException ? failure.look : undefined,
        t("post.cancelled-video-may-be-there"),
      );
    // Its author gave it up, or left when the server may have had it already: then it isn't sent again.
    return aborted && (sessionId !== undefined || isHere);
  } finally {
    URL.revokeObjectURL(post.thumbnail);
  }
}
