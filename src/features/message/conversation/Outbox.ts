import { isSameText } from "../../../core/formats/validation.ts";
import { logError } from "../../../core/log.ts";
import { preference } from "../../../core/preferences.ts";
import * as s from "../../../core/schema.ts";
import { BusinessException, isLost, OutdatedException } from "../../../core/server/failures.ts";
import type { Sent } from "../../../core/server/once.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { announce } from "../../../widgets/dialogs/messages.tsx";
import { MediaClient } from "../../media/MediaClient.ts";
import { compressImage, getRatioImage } from "../../media/pictures/pictures.ts";
import { keepSent, signOfFiles } from "../../media/upload/sentFiles.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { makeOnce, type MakeOnce, type Search } from "../../things/makeOnce.ts";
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
  readonly images: readonly SentImage[];
  /** They didn't get there, and wait to be sent again or given up. */
  readonly hasFailed: boolean;
  readonly sendOnce: MakeOnce<MessageDetail>;
}

interface Begun {
  readonly text: string;
  readonly photos: readonly UploadingMessageDetail[];
}

interface QueuedText {
  readonly content: string;
  /** When it was first sent. */
  readonly since: number;
  /** Ready-made texts can be tapped again, typed ones would be lost. */
  readonly isTyped: boolean;
  readonly sendOnce: MakeOnce<MessageDetail>;
}

interface OutboxState {
  /** What stands in the text field, by whom it is for. */
  readonly typed: Readonly<Record<string, string>>;
  readonly uploading: readonly UploadingMessageDetail[];
  /** Whom texts are on their way to. */
  readonly sendingTo: readonly string[];
}

/** What its writer finds in the text field when the app has been closed, by whom it is for. */
const unsentMessages = preference(
  "unsentMessages",
  s.record(
    s.object({
      text: s.string,
      /** What it begins with may have arrived. */
      sent: s.optional(s.object({ content: s.string, since: s.int })),
    }),
  ),
  { later: true },
);

/** No request takes longer. */
const LONGEST = 60_000;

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

const newText = (content: string, isTyped: boolean): QueuedText => ({
  content,
  isTyped,
  since: Date.now(),
  sendOnce: sendingOnce(),
});

/** Where somebody's messages show. */
const placeOf = (userId: string) => ({
  newest: () => newestWith(userId),
  look: () => void openDetailMessage({ userId }),
});

const searchFor = (userId: string, { content }: QueuedText): Search<MessageDetail> => ({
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

const beginsWith = (text: string, { content }: QueuedText) => text === content || text.startsWith(`${content}\n`);

/** A photo that can't be made smaller is sent as it is. */
const compressed = (file: File): Promise<File> =>
  compressImage(file).catch((failure: unknown) => {
    logError("A photo isn't compressed", failure);
    return file;
  });

/** What the signed-in user writes. It reaches the others although the conversation has been left meanwhile. */
class Outbox extends ViewModel<OutboxState> {
  private readonly session = sessionNumber();
  private readonly queues = new Map<string, QueuedText[]>();
  private nextId = 1;
  /** The text that failed last, by whom it is for: it may have arrived, and only the answer got lost. */
  private readonly unsure = new Map<string, QueuedText>();

  constructor() {
    const kept = Object.entries(unsentMessages.get() ?? {});
    const typed = Object.fromEntries(kept.map(([userId, { text }]) => [userId, text]));
    super({ typed, uploading: [], sendingTo: [] });
    for (const [userId, { sent }] of kept) {
      if (!sent) continue;
      const sendOnce = sendingOnce({ began: sent.since, ended: sent.since + LONGEST });
      this.unsure.set(userId, { ...sent, isTyped: true, sendOnce });
    }
  }

  /** Keeps what has yet to get there, in case the app is closed. */
  private keep(): void {
    if (this.session !== sessionNumber()) return; // the device is somebody else's now
    const unsent = [...new Set([...this.queues.keys(), ...Object.keys(this.state.typed)])].flatMap((userId) => {
      const { text } = this.begun(userId);
      const sent = [this.queues.get(userId)?.[0], this.unsure.get(userId)].find((each) => each?.isTyped);
      return text ? [[userId, { text, sent }] as const] : [];
    });
    unsentMessages.set(Object.fromEntries(unsent));
  }

  /** Takes what has arrived after all out of the text field, once the newest messages are known. */
  async learnArrived(userId: string, newest: readonly MessageDetail[]): Promise<void> {
    const unsure = this.unsure.get(userId);
    if (!unsure) return;
    const search = { ...searchFor(userId, unsure), newest: async () => newest };
    const arrived = await unsure
      .sendOnce<MessageDetail | undefined>(async () => undefined, search)
      .catch(() => undefined);
    if (!arrived || this.unsure.get(userId) !== unsure) return;
    // What follows may say the same once more, and hasn't been sent.
    knownMessages.add(arrived.id);
    this.unsure.delete(userId);
    this.type(userId, this.state.typed[userId]!.slice(unsure.content.length + 1));
  }

  /** What somebody was sent that hasn't got there. */
  begun(userId: string): Begun {
    const queue = this.queues.get(userId) ?? [];
    const waiting = queue.filter(({ isTyped }) => isTyped).map(({ content }) => content);
    return {
      text: [...waiting, this.state.typed[userId] ?? ""].filter(Boolean).join("\n"),
      photos: this.state.uploading.filter((each) => each.userId === userId),
    };
  }

  /** Takes that over from the outbox of an earlier sign-in. */
  goOn(userId: string, { text, photos }: Begun): void {
    this.type(userId, text);
    const failed = photos.map((each) => ({ ...each, id: this.nextId++, hasFailed: true }));
    this.update({ uploading: [...this.state.uploading, ...failed] });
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
    if (unsure) this.send(userId, unsure);
    // What was written behind it is a message of its own.
    const rest = unsure ? content.slice(unsure.content.length + 1) : content;
    if (rest.trim() !== "") this.send(userId, newText(rest, true));
  }

  /** Who taps it again while it is on its way doesn't mean to say it twice. */
  sendReady(userId: string, content: string): void {
    const isOnItsWay = this.queues.get(userId)?.some((text) => !text.isTyped && text.content === content);
    if (!isOnItsWay) this.send(userId, newText(content, false));
  }

  private send(userId: string, text: QueuedText): void {
    const queue = this.queues.get(userId) ?? [];
    this.queues.set(userId, queue);
    queue.push(text);
    this.keep();
    if (queue.length === 1) void this.sendQueue(userId, queue);
  }

  /** One after the other, so that they arrive in their order. */
  private async sendQueue(userId: string, queue: QueuedText[]): Promise<void> {
    this.update({ sendingTo: [...this.state.sendingTo, userId] });
    for (let [text] = queue; text; [text] = queue) {
      try {
        const content = text.content.trim();
        const make = () => MessageClient.sendMessage(content, userId);
        showSent(userId, await text.sendOnce(make, searchFor(userId, text)));
        queue.shift();
        this.keep();
      } catch (failure) {
        if (failure instanceof OutdatedException) return; // where `begun` finds it
        // What waited behind it comes back as well, else it would arrive before it.
        const unsent = queue.splice(0).filter(({ isTyped }) => isTyped);
        const since = this.state.typed[userId] ?? "";
        this.type(userId, [...unsent.map(({ content }) => content), since].filter(Boolean).join("\n"));
        if (text.isTyped && isLost(failure)) this.unsure.set(userId, text);
        this.keep();
        showFailure(failure, t("message.send-message-failed"));
      }
    }
    this.update({ sendingTo: this.state.sendingTo.filter((each) => each !== userId) });
  }

  /** Sends pictures as one message. Until it has arrived, the conversation shows them from the device. */
  async sendPhotos(userId: string, files: readonly File[]): Promise<void> {
    try {
      const images = await Promise.all(files.map(async (file) => ({ file, ratio: await getRatioImage(file) })));
      await this.deliver({ id: this.nextId++, userId, images, hasFailed: false, sendOnce: sendingOnce() });
    } catch (failure) {
      showFailure(failure, t("message.upload-image_error"));
    }
  }

  async sendAgain(failed: UploadingMessageDetail): Promise<void> {
    this.giveUp(failed);
    await this.deliver({ ...failed, hasFailed: false });
  }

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
      const files = images.map(({ file }) => file);
      const signOf = ({ medias }: MessageDetail) => signOfFiles(files, medias);
      showSent(userId, await sendOnce(send, { ...placeOf(userId), signOf }));
      this.giveUp(message);
    } catch (failure) {
      const failed = (each: UploadingMessageDetail) => (each === message ? { ...each, hasFailed: true } : each);
      this.update({ uploading: this.state.uploading.map(failed) });
      showFailure(failure, t(session ? "message.send-message-failed" : "message.upload-image_error"));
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
