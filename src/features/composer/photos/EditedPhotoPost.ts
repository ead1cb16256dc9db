import { isTextChanged } from "../../../core/formats/validation.ts";
import { editedSince } from "../../../core/state/editedSince.ts";
import { t } from "../../../core/texts.ts";
import { showWarningMessage } from "../../../widgets/dialogs/messages.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { savePost } from "../publishing.ts";
import { captionsOf, PhotoPost, type PostPhoto } from "./PhotoPost.ts";

const mediasOf = ({ medias }: PostInfo) => medias ?? [];

/** A published post of photos that its author changes. */
export class EditedPhotoPost extends PhotoPost {
  private readonly post: PostInfo;
  private readonly editedText;
  private readonly editedCaptions;
  /** As they were when the list was opened: the way back brings them back. */
  private before: readonly PostPhoto[] = [];

  /** Goes on with what its author had to leave, if that is given. */
  constructor(newest: PostInfo, begun?: EditedPhotoPost) {
    const post = begun?.post ?? newest; // what has changed since then is another phone's
    super(new Attachments(post, begun?.attachments), {
      content: post.content,
      photos: mediasOf(post).map(({ id, urls }) => ({ id, picture: urls })),
      captions: captionsOf(post),
      ...begun?.state,
      editing: false,
    });
    this.post = post;
    this.editedText = editedSince({ content: post.content });
    this.editedCaptions = editedSince(captionsOf(post));
  }

  /** Whether the user is asked before it is lost. What it is about is quickly chosen again. */
  get isChanged(): boolean {
    const { content, photos, captions } = this.state;
    const medias = mediasOf(this.post);
    return (
      isTextChanged(this.post.content, content) ||
      photos.length !== medias.length ||
      medias.some(({ id, caption }) => isTextChanged(caption, captions[id]))
    );
  }

  override readonly handlePressImageList = (): void => {
    this.before = this.state.photos;
    this.update({ editing: true });
  };

  override leaveList(): void {
    this.update({ editing: false, photos: this.before });
  }

  async publish(): Promise<boolean> {
    const { content, photos, captions } = this.state;
    const textWith = this.editedText({ content: content ?? null });
    const captionsWith = this.editedCaptions(captions);
    const wanted = new Set(photos.map(({ id }) => id));
    let isNoneLeft = false;
    const isSaved = await savePost(this.post, this.attachments, (newest) => {
      const ids = mediasOf(newest).map(({ id }) => id);
      // Another phone may have removed the wanted ones. A post goes with its last photo, which its author hasn't asked for.
      isNoneLeft = !ids.some((id) => wanted.has(id));
      const removed = isNoneLeft ? [] : ids.filter((id) => !wanted.has(id));
      const newCaptions = captionsWith(captionsOf(newest));
      return {
        ...textWith({ content: newest.content }),
        type: "MEDIA",
        removeMediaIds: removed.length > 0 ? removed : undefined,
        mediaUpdates: ids.filter((id) => !removed.includes(id)).map((id) => ({ id, caption: newCaptions[id] ?? null })),
      };
    });
    if (isSaved && isNoneLeft) showWarningMessage(t("post.last-photo-stays"));
    return isSaved;
  }
}
