import { readAsAddress } from "../../core/files.ts";
import { isSameText } from "../../core/formats/validation.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { saysGone } from "../../core/server/failures.ts";
import { editedSince } from "../../core/state/editedSince.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { tellDone, whileLoading } from "../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { tellPictureFailure, toJpeg } from "../media/pictures/pictures.ts";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { makeOnce, type Sign } from "../things/makeOnce.ts";
import { CommentClient, type EditedWords, type Words } from "./CommentClient.ts";
import { comments } from "./comments.ts";
import type { CommentThread } from "./CommentThread.ts";
import type { Comment } from "./records.ts";
import { openCommentScreen, type ThreadOwner } from "./routes.ts";

export interface ComposerState {
  readonly text: string;
  /** Chosen on the device, or the address of the one that the edited comment has. */
  readonly image: File | string | undefined;
  readonly showImageChooser: boolean;
  /** The comment that is being answered. */
  readonly replied: Comment | undefined;
  /** The comment or reply that is being changed. */
  readonly edited: Comment | undefined;
  /** The comment that was half written when that began, and waits behind it. */
  readonly waiting: ComposerState | undefined;
}

const EMPTY: ComposerState = {
  text: "",
  image: undefined,
  showImageChooser: false,
  replied: undefined,
  edited: undefined,
  waiting: undefined,
};

/** Blanks alone say nothing. */
export const isValidShowIconSend = ({ text, image }: ComposerState): boolean =>
  image !== undefined || text.trim() !== "";

/** What would be lost with it: an edit that has changed nothing is worth no more than what waits behind it. */
export function unsent(state: ComposerState): ComposerState | undefined {
  const { text, image, edited, waiting } = state;
  const isUntouched = edited && text === (edited.comment ?? "") && image === (edited.photo ?? undefined);
  return isValidShowIconSend(state) && !isUntouched ? { ...state, showImageChooser: false } : waiting;
}

const textSince = (edited: Comment | undefined) =>
  editedSince<Pick<EditedWords, "comment">>({ comment: edited?.comment ?? "" });

/** Looks for these words among the signed-in user's. One photo is like any other. */
const signOf =
  (words: Words) =>
  ({ createdUser, comment, photo }: Comment): Sign | undefined => {
    const isLike =
      createdUser.id === userLogged()?.id &&
      isSameText(words.comment, comment) &&
      Boolean(photo) === Boolean(words.photoBase64);
    if (!isLike) return undefined;
    return photo ? "looks" : "words";
  };

/** What somebody is writing below a thread: a comment, a reply, or a change of either. */
export class CommentComposer extends ViewModel<ComposerState> {
  /** Knows what may have arrived although its answer got lost. */
  private readonly writeOnce = makeOnce<Comment>(() => comments.ids);
  private textWith = textSince(undefined);
  /** The comment that is being changed may have a photo from a try before. */
  private hasSentPhoto = false;

  constructor() {
    super(EMPTY);
  }

  /** Its thread is closed. False when nothing would be lost with it. */
  rest(): boolean {
    const state = unsent(this.state);
    if (state) this.update(state);
    return state !== undefined;
  }

  write(text: string): void {
    this.update({ text });
  }

  attach(image: File | undefined): void {
    this.update({ image });
  }

  chooseImage(showImageChooser: boolean): void {
    this.update({ showImageChooser });
  }

  reply(replied: Comment): void {
    this.leaveEdit();
    this.update({ replied });
  }

  edit(edited: Comment): void {
    const waiting = this.state.edited ? this.state.waiting : unsent(this.state);
    this.textWith = textSince(edited);
    this.hasSentPhoto = false;
    this.update({ ...EMPTY, edited, text: edited.comment ?? "", image: edited.photo ?? undefined, waiting });
  }

  /** Writes a new comment instead. What was typed stays, unless it was another's. */
  cancel(): void {
    if (this.state.edited) this.goOn();
    else this.update({ replied: undefined });
  }

  /** Begins the next comment, or finds the one that waits. */
  private goOn(): void {
    this.update(this.state.waiting ?? EMPTY);
  }

  /** Goes on as a new comment when what it answers or changes is there no more. */
  leave(isGone: (comment: Comment) => boolean): void {
    const { replied, edited } = this.state;
    if (replied && isGone(replied)) this.update({ replied: undefined });
    if (edited && isGone(edited)) this.leaveEdit();
  }

  /** The text stays, unless another one waits and nothing was changed; a stored picture can't be sent anew. */
  private leaveEdit(): void {
    const { image, edited, waiting } = this.state;
    if (edited && waiting && unsent(this.state) === waiting) this.goOn();
    else this.update({ edited: undefined, image: typeof image === "string" ? undefined : image });
  }

  /** Sends it, and shows it in its thread. A failure leaves everything as it was. True for a comment of its own. */
  async send(thread: CommentThread): Promise<boolean> {
    const { topPage } = navigator;
    const { text, image, replied, edited } = this.state;
    if (!isValidShowIconSend(this.state)) return false;
    const photoBase64 = image instanceof File ? await this.read(image) : null;
    if (photoBase64 === undefined) return false;
    const words = { comment: text || null, photoBase64 };
    const whenGone = thread.whenGone(edited ?? replied);

    const deliver = edited
      ? () => this.sendEdit(thread, edited, words)
      : ([this.sendNew, thread.owner, words, replied] as const);
    const comment = await attempt(deliver, {
      ...whenGone,
      "invalid-comment-id": (data) => {
        this.leave(({ id }) => id === (edited ?? replied)?.id);
        return whenGone["invalid-comment-id"]?.(data);
      },
      "file-size-limit-exceeded": () => showErrorMessage(t("error.oversize-image")),
    });
    if (!comment) return false;
    if (edited) thread.change(comment);
    else if (replied) thread.addReply(replied, comment);
    else thread.add(comment);
    // Its author may have stopped waiting, and written on, or gone on to answer another one.
    const { state } = this;
    const isStillThere = state.text === text && state.image === image && state.edited === edited;
    if (isStillThere && state.replied === replied) this.goOn();
    else if (isStillThere) this.update({ text: "", image: undefined });
    tellDone(topPage, t(edited ? "comment.changed" : "comment.sent"));
    return !replied && !edited;
  }

  private async read(image: File): Promise<string | undefined> {
    try {
      const address = await whileLoading(async () => readAsAddress(await toJpeg(image)));
      return address.replace("data:image/jpeg", "data:image/jpg"); // as the server knows it from comments
    } catch (failure) {
      tellPictureFailure(failure);
      return undefined;
    }
  }

  private readonly sendNew = (owner: ThreadOwner, words: Words, replied: Comment | undefined): Promise<Comment> => {
    const id = replied?.id;
    const { topPage } = navigator;
    return this.writeOnce(
      () => (id ? CommentClient.replyComment(id, words) : CommentClient.commentPost(owner, words)),
      {
        async newest() {
          try {
            return (await (id ? CommentClient.getMoreReplyComment(id) : CommentClient.getPostComments(owner))).list;
          } catch (failure) {
            if (!saysGone(failure)) throw failure;
            return []; // what it answers was deleted meanwhile, with all replies
          }
        },
        signOf: signOf(words),
        says: { ...words, id },
        look: () => navigator.topPage !== topPage && void openCommentScreen({ ...owner, currentCommentId: id }),
      },
    );
  };

  private sendEdit(thread: CommentThread, edited: Comment, { comment, photoBase64 }: Words): Promise<Comment> {
    const mayHavePhoto = Boolean(edited.photo) || this.hasSentPhoto;
    const isChangePhoto = photoBase64 !== null || (mayHavePhoto && this.state.image === undefined);
    this.hasSentPhoto ||= photoBase64 !== null;
    const textWith = this.textWith({ comment: comment ?? "" }); // words that are gone are a change
    return CommentClient.editCommentPost(thread.owner, edited.id, async () => {
      const newest = await thread.readNow(edited);
      return { ...textWith({ comment: newest.comment ?? "" }), photoBase64, isChangePhoto };
    });
  }
}
