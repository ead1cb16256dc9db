import { isSameText } from "../../../core/formats/validation.ts";
import { logError } from "../../../core/log.ts";
import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { BusinessException, isLost } from "../../../core/server/failures.ts";
import type { Sent } from "../../../core/server/once.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { announce } from "../../../widgets/dialogs/messages.tsx";
import { MediaClient } from "../../media/MediaClient.ts";
import { compressImage, getRatioImage } from "../../media/pictures/pictures.ts";
import { keepSent, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { isFrom, makeOnce, type MakeOnce, type Search } from "../../things/makeOnce.ts";
import { chatEvents } from "../chatEvents.ts";
import { MessageClient } from "../MessageClient.ts";
import { rooms, type MessageDetail } from "../records.ts";
import { openDetailMessage } from "../routes.ts";
import { knownMessages } from "./MessageList.ts";

export interface SentImage {
  readonly file: File;
  /** Width divided by height. */
  readonly ratio: number;
}

/** Pictures on their way, which will be one message. */
export interface UploadingMessageDetail {
  readonly id: number;
  /** Whom they are for. */
  readonly userId: string;
  /** When they were first sent. */
  readonly since: number;
  readonly images: readonly SentImage[];
  /** They didn't get there, and wait to be sent again or given up. */
  readonly hasFailed: boolean;
  readonly sendOnce: MakeOnce<MessageDetail>;
}

/** A text on its way, or one that may have arrived although its answer got lost. */
export interface SentText {
  readonly id: number;
  readonly userId: string;
  readonly content: string;
  /** When it was first sent, and when last. */
  readonly since: number;
  readonly last: number;
  /** Ready-made texts can be tapped again, typed ones would be lost. */
  readonly isTyped: boolean;
  readonly sendOnce: MakeOnce<MessageDetail>;
  /** What shows in the conversation and must be this one, although its answer has yet to come. */
  readonly arrived?: MessageDetail | undefined;
}

/** What somebody was sent that hasn't got there. */
const Unsent = s.object({
  text: s.string,
  /** What it begins with may have arrived. */
  sent: s.optional(s.object({ content: s.string, since: s.int, last: s.optional(s.int) })),
});
type Unsent = s.Infer<typeof Unsent>;

interface Begun extends Unsent {
  readonly photos: readonly UploadingMessageDetail[];
}

export interface OutboxState {
  /** What stands in the text field, by whom it is for. */
  readonly typed: Readonly<Record<string, string>>;
  /** Those to the same person arrive one after the other. */
  readonly sending: readonly SentText[];
  readonly uploading: readonly UploadingMessageDetail[];
}

/** What its writer finds in the text field when the app has been closed, by whom it is for. */
const unsentMessages = preference("unsentMessages", s.record(Unsent), { later: true });

/** What people have left unsent when their sign-in ended, by whom it is for. It waits for its writer alone. */
const left = new Map<string, Map<string, Begun>>();

/** No request takes longer. */
const LONGEST = 60_000;

const whileSending = ({ since, last }: Pick<SentText, "since" | "last">): Sent => ({
  began: since,
  ended: last + LONGEST,
});

/** The newest messages that the signed-in user and somebody have written to each other. */
async function newestWith(userId: string): Promise<readonly MessageDetail[]> {
  try {
    const { id } = await MessageClient.getRoomByUser(userId);
    return (await MessageClient.getMessage(id)).list;
  } catch (failure) {
    if (failure instanceof BusinessException) return []; // the two have none
    throw failure;
  }
}

const sendingOnce = (lost?: Sent) => makeOnce<MessageDetail>(() => knownMessages, lost);

/** Where somebody's messages show. */
const placeOf = (userId: string) => ({
  newest: () => newestWith(userId),
  look: () => void openDetailMessage({ userId }),
});

const searchFor = ({ userId, content }: SentText): Search<MessageDetail> => ({
  ...placeOf(userId),
  signOf: ({ userLoginMessage, systemMessage, content: said }) =>
    userLoginMessage && !systemMessage && isSameText(content, said) ? "words" : undefined,
});

/** Shows a message that has arrived. */
function showSent(userId: string, newMessage: MessageDetail): void {
  const roomId = newMessage.roomId ?? "";
  knownMessages.add(newMessage.id);
  rooms.change(roomId, { lastMessage: newMessage });
  chatEvents.broadcast({ type: "ON_MESSAGE_SENT", userId, roomId, newMessage });
  announce(t("message.sent"));
}

const signOfPhotos =
  ({ images }: UploadingMessageDetail) =>
  ({ medias }: MessageDetail) =>
    signOfFiles(
      images.map(({ file }) => file),
      medias,
    );

/** A refusal may mean that one of the two has blocked the other: the conversation then shows that. */
function tellFailure(failure: unknown, words: string): void {
  if (failure instanceof BusinessException) lookAgain.broadcast();
  showFailure(failure, words);
}

const beginsWith = (text: string, { content }: SentText) => text === content || text.startsWith(`${content}\n`);

/** A photo that can't be made smaller is sent as it is. */
const compressed = (file: File): Promise<File> =>
  compressImage(file).catch((failure: unknown) => {
    logError("A photo isn't compressed", failure);
    return file;
  });

/** What the signed-in user writes. It reaches the others although the conversation has been left meanwhile. */
class Outbox extends ViewModel<OutboxState> {
  private readonly session = sessionNumber();
  /** The signed-in user, once a conversation was open. */
  private writer: string | undefined;
  private nextId = 1;
  /** The text that failed last, by whom it is for: it may have arrived, and only the answer got lost. */
  private readonly unsure = new Map<string, SentText>();

  constructor() {
    super({ typed: {}, sending: [], uploading: [] });
    for (const [userId, unsent] of Object.entries(unsentMessages.get() ?? {})) this.takeUp(userId, unsent);
  }

  override dispose(): void {
    super.dispose();
    if (this.writer === undefined) return;
    const unsent = this.partners().map((userId) => [userId, this.begun(userId)] as const);
    left.set(this.writer, new Map([...(left.get(this.writer) ?? []), ...unsent]));
  }

  /** Takes over what the same person has left unsent in an earlier sign-in. */
  goOn(userId: string): void {
    this.writer ??= userLogged()?.id;
    const begun = left.get(this.writer ?? "")?.get(userId);
    if (!begun) return;
    left.get(this.writer!)!.delete(userId);
    const text = [begun.text, this.state.typed[userId]].filter(Boolean).join("\n");
    this.takeUp(userId, { ...begun, text });
    const failed = begun.photos.map((each) => {
      const sendOnce = sendingOnce({ began: each.since, ended: Date.now() });
      return { ...each, id: this.nextId++, hasFailed: true, sendOnce };
    });
    this.update({ uploading: [...this.state.uploading, ...failed] });
    this.keep();
  }

  private takeUp(userId: string, { text, sent }: Unsent): void {
    this.update({ typed: { ...this.state.typed, [userId]: text } });
    if (!sent) return;
    const { content, since, last = since } = sent;
    const sendOnce = sendingOnce(whileSending({ since, last }));
    this.unsure.set(userId, { ...this.newText(userId, content, true), since, last, sendOnce });
  }

  private newText(userId: string, content: string, isTyped: boolean): SentText {
    const now = Date.now();
    const sendOnce = sendingOnce();
    return { id: this.nextId++, userId, content, since: now, last: now, isTyped, sendOnce };
  }

  /** Keeps what has yet to get there, in case the app is closed. */
  private keep(): void {
    if (this.session !== sessionNumber()) return; // the device is somebody else's now
    const unsent = this.partners().flatMap((userId) => {
      const { text, sent } = this.begun(userId);
      return text ? [[userId, { text, sent }] as const] : [];
    });
    unsentMessages.set(Object.fromEntries(unsent));
  }

  /** Whom anything is for. */
  private partners(): string[] {
    const { typed, sending, uploading } = this.state;
    return [...new Set([...Object.keys(typed), ...[...sending, ...uploading].map(({ userId }) => userId)])];
  }

  /** Takes in the newest messages before they show: what has arrived is no longer on its way, nor in the text field. */
  learnArrived(userId: string, newest: readonly MessageDetail[]): void {
    const isNew = newest.filter(({ id }) => !knownMessages.has(id)).toReversed();
    for (const message of isNew) {
      const photos = this.state.uploading.find((each) => signOfPhotos(each)(message) === "own");
      if (photos) this.giveUp(photos); // it may be one of two with the same photo
    }
    const find = (text: SentText) =>
      isNew.find((message) => searchFor(text).signOf(message) && isFrom(whileSending(text), message));
    const [next] = this.textsTo(userId);
    const arrived = next && find(next);
    if (arrived)
      this.update({ sending: this.state.sending.map((each) => (each === next ? { ...next, arrived } : each)) });

    const unsure = this.unsure.get(userId);
    const found = unsure && find(unsure);
    if (!found) return;
    // What follows may say the same once more, and hasn't been sent.
    knownMessages.add(found.id);
    this.unsure.delete(userId);
    this.type(userId, this.state.typed[userId]!.slice(unsure.content.length + 1));
  }

  private textsTo(userId: string): readonly SentText[] {
    return this.state.sending.filter((each) => each.userId === userId);
  }

  begun(userId: string): Begun {
    const waiting = this.textsTo(userId).filter(({ isTyped }) => isTyped);
    const unsure = waiting[0] ?? this.unsure.get(userId);
    return {
      text: [...waiting.map(({ content }) => content), this.state.typed[userId] ?? ""].filter(Boolean).join("\n"),
      sent: unsure && { content: unsure.content, since: unsure.since, last: unsure.last },
      photos: this.state.uploading.filter((each) => each.userId === userId),
    };
  }

  type(userId: string, text: string): void {
    const unsure = this.unsure.get(userId);
    if (unsure && !beginsWith(text, unsure)) this.unsure.delete(userId);
    this.update({ typed: { ...this.state.typed, [userId]: text } });
    this.keep();
  }

  /** Sends what was typed. Blanks alone say nothing. */
  sendTyped(userId: string): void {
    const content = this.state.typed[userId] ?? "";
    if (content.trim() === "") return;
    const unsure = this.unsure.get(userId);
    this.type(userId, "");
    if (unsure) this.send(unsure);
    // What was written behind it is a message of its own.
    const rest = unsure ? content.slice(unsure.content.length + 1) : content;
    if (rest.trim() !== "") this.send(this.newText(userId, rest, true));
  }

  /** Who taps it again while it is on its way doesn't mean to say it twice. */
  sendReady(userId: string, content: string): void {
    const isOnItsWay = this.textsTo(userId).some((text) => !text.isTyped && text.content === content);
    if (!isOnItsWay) this.send(this.newText(userId, content, false));
  }

  private send(text: SentText): void {
    const isAlone = this.textsTo(text.userId).length === 0;
    this.update({ sending: [...this.state.sending, { ...text, last: Date.now() }] });
    this.keep();
    if (isAlone) void this.sendNext(text.userId);
  }

  /** One after the other, so that they arrive in their order. */
  private async sendNext(userId: string): Promise<void> {
    const [text] = this.textsTo(userId);
    if (!text || this.isDisposed) return;
    const make = () => MessageClient.sendMessage(text.content.trim(), userId);
    try {
      const message = await text.sendOnce(make, searchFor(text)).catch((failure: unknown) => {
        const [{ arrived } = text] = this.textsTo(userId);
        if (arrived && isLost(failure)) return arrived;
        throw failure;
      });
      this.update({ sending: this.state.sending.filter(({ id }) => id !== text.id) });
      showSent(userId, message);
    } catch (failure) {
      if (this.isDisposed) return; // `begun` finds it here
      // What waited behind it comes back as well, else it would arrive before it.
      const { text: unsent } = this.begun(userId);
      this.update({ sending: this.state.sending.filter((each) => each.userId !== userId) });
      if (text.isTyped && isLost(failure)) this.unsure.set(userId, text);
      this.type(userId, unsent);
      tellFailure(failure, t("message.send-message-failed"));
    }
    this.keep();
    await this.sendNext(userId);
  }

  /** Sends pictures as one message. Until it has arrived, the conversation shows them from the device. */
  async sendPhotos(userId: string, files: readonly File[]): Promise<void> {
    try {
      const images = await Promise.all(files.map(async (file) => ({ file, ratio: await getRatioImage(file) })));
      const sent = { id: this.nextId++, userId, since: Date.now(), images };
      await this.deliver({ ...sent, hasFailed: false, sendOnce: sendingOnce() });
    } catch (failure) {
      showFailure(failure, t("message.upload-image_error"));
    }
  }

  async sendAgain(failed: UploadingMessageDetail): Promise<void> {
    this.giveUp(failed);
    await this.deliver({ ...failed, hasFailed: false });
  }

  /** Should it have arrived all the same, the conversation brings it. */
  giveUp({ id }: UploadingMessageDetail): void {
    this.update({ uploading: this.state.uploading.filter((each) => each.id !== id) });
  }

  private async deliver(message: UploadingMessageDetail): Promise<void> {
    this.update({ uploading: [...this.state.uploading, message] });
    const { userId, images, sendOnce } = message;
    let session: string | undefined;
    try {
      const send = async () => {
        session = await this.upload(images);
        return MessageClient.sendMessage("", userId, session);
      };
      const sent = await sendOnce(send, { ...placeOf(userId), signOf: signOfPhotos(message) });
      this.giveUp(message);
      showSent(userId, sent);
    } catch (failure) {
      // It has arrived, or waits where `begun` finds it.
      if (this.isDisposed || !this.state.uploading.includes(message)) return;
      const failed = (each: UploadingMessageDetail) => (each === message ? { ...each, hasFailed: true } : each);
      this.update({ uploading: this.state.uploading.map(failed) });
      tellFailure(failure, t(session ? "message.send-message-failed" : "message.upload-image_error"));
    }
  }

  private async upload(images: readonly SentImage[]): Promise<string> {
    const [sessionId, ...files] = await Promise.all([
      MediaClient.initMediaUpload("POST"),
      ...images.map(({ file }) => compressed(file)),
    ]);
    try {
      const send = async (file: File, index: number) => {
        const { file: chosen, ratio } = images[index]!;
        keepSent(chosen, await uploadQueue.upload({ sessionId, type: "IMAGE_MESSAGE", file, ratio }));
      };
      await Promise.all(files.map(send));
      await MediaClient.completeUploadMedia(sessionId);
      return sessionId;
    } catch (failure) {
      uploadQueue.cancel(sessionId);
      throw failure;
    }
  }
}

export const outboxProvider = provider(() => new Outbox());
