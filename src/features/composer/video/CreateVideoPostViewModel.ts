import { isTextChanged } from "../../../core/formats/validation.ts";
import { isLost } from "../../../core/server/failures.ts";
import { editedSince } from "../../../core/state/editedSince.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import type { PostInfo } from "../../feed/records.ts";
import type { MediumFileVideo } from "../../media/chooser/MediumFile.ts";
import { showVideoBottomSheet } from "../../media/chooser/sheets.tsx";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { openPlayVideo } from "../../video/routes.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { createOnce, savePost, type CreateOnce } from "../publishing.ts";
import { handleCreatePost } from "./handleCreatePost.ts";
import { VideoCovers } from "./VideoCovers.ts";

/** A video that can be published. */
export interface ChosenVideo extends MediumFileVideo {
  readonly covers: VideoCovers;
}

interface CreateVideoPostState {
  /** Nothing until something is typed. */
  readonly content: string | null | undefined;
  readonly selectedVideo: ChosenVideo | undefined;
  /** Its cover, once the user has chosen one. */
  readonly selectedThumbnail: File | undefined;
  /** The video that was chosen last is too large to be sent. */
  readonly isOverSize: boolean;
  readonly errorTextImage: string | undefined;
}

/** New posts that weren't published. Their author finds them in the editor again, the last one first. */
const unpublished: CreateVideoPostViewModel[] = [];

function takeUnpublished(): CreateVideoPostViewModel | undefined {
  const index = unpublished.findLastIndex(({ author }) => author === userLogged()?.id);
  return index < 0 ? undefined : unpublished.splice(index, 1)[0];
}

/** A video that somebody is about to publish, or what is said about one that they have published. */
export class CreateVideoPostViewModel extends ViewModel<CreateVideoPostState> {
  readonly attachments: Attachments;
  readonly post: PostInfo | undefined;
  readonly author = userLogged()?.id;
  /** A try from before may have published it. */
  mayHaveArrived: boolean;
  private readonly createOnce: CreateOnce<"post">;
  private readonly edited: ReturnType<typeof editedSince<{ content: string | null }>>;

  /** Without a post it makes a new one. It goes on with what its author had to leave, or what wasn't published. */
  constructor(post?: PostInfo, begun = post ? undefined : takeUnpublished()) {
    const { content = post?.content, selectedVideo, selectedThumbnail } = begun?.state ?? {};
    super({
      content,
      selectedVideo: selectedVideo && { ...selectedVideo, covers: new VideoCovers(selectedVideo.file) },
      selectedThumbnail,
      isOverSize: false,
      errorTextImage: undefined,
    });
    this.post = begun?.post ?? post; // what has changed since then is another phone's
    this.edited = editedSince({ content: this.post?.content ?? null });
    this.attachments = new Attachments(post, begun?.attachments);
    this.createOnce = begun?.createOnce ?? createOnce("post");
    this.mayHaveArrived = begun?.mayHaveArrived ?? false;
  }

  override dispose(): void {
    super.dispose();
    this.state.selectedVideo?.covers.dispose();
    this.attachments.dispose();
  }

  /** Whether something would be lost by leaving. */
  get isChanged(): boolean {
    const { content, selectedVideo } = this.state;
    const isWritten = this.post ? isTextChanged(this.post.content, content) : content !== undefined;
    return isWritten || selectedVideo !== undefined || this.attachments.isCampaignChanged;
  }

  /** Who has stopped waiting for it, and now wants to change what is on its way, waits again. */
  readonly onTextInputChange = (content: string): void => {
    if (!waitsAgain()) this.update({ content });
  };

  readonly onSelectThumbnail = (selectedThumbnail: File): void => this.update({ selectedThumbnail });

  readonly getImage = async (): Promise<void> => {
    const before = this.state.selectedVideo;
    const video = await showVideoBottomSheet(before);
    if (!video) return;
    before?.covers.dispose();
    this.update({ isOverSize: video === "tooLarge", selectedVideo: undefined, selectedThumbnail: undefined });
    if (video === "tooLarge") return;
    this.update({ selectedVideo: { ...video, covers: new VideoCovers(video.file) }, errorTextImage: undefined });
  };

  readonly clickPlayVideo = (): void => {
    const videoLink = this.post?.medias?.[0]?.video;
    void openPlayVideo({ videoFile: this.state.selectedVideo?.file, videoLink });
  };

  /** Whether there is something to publish, which the user is told otherwise. */
  validate(): boolean {
    const isMissing = !this.state.selectedVideo && !this.post;
    this.update({ errorTextImage: isMissing ? t("post.video-required") : undefined });
    return !isMissing;
  }

  /** Publishes a new post. That goes on without this; when it fails, the next editor begins with it. */
  async publish(): Promise<void> {
    const { content, selectedVideo, selectedThumbnail } = this.state;
    const { selectedDonateTarget: donateTarget, selectedAccountTransaction: bankAccountTransaction } =
      this.attachments.state;
    const { file: video, thumbnail } = selectedVideo!;
    const create: CreateOnce<"post"> = (make, search) =>
      this.createOnce(make, search).catch((failure: unknown) => {
        this.mayHaveArrived ||= isLost(failure);
        throw failure;
      });
    const isSettled = await handleCreatePost(
      { video, cover: selectedThumbnail ?? thumbnail },
      { content: content ?? undefined, donateTarget, bankAccountTransaction },
      create,
    );
    if (!isSettled) unpublished.push(this);
  }

  /** Saves the words about a published video. False when that failed, which the user has been told. */
  save(post: PostInfo): Promise<boolean> {
    const wordsWith = this.edited({ content: this.state.content ?? null });
    const said = ({ content }: PostInfo) => ({ ...wordsWith({ content }), type: post.type });
    return savePost(post, this.attachments, said, { failed: t("post.edit-post-failed") });
  }
}
