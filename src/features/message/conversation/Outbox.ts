import { logError } from "../../../core/log.ts";
import { BusinessException, OutdatedException } from "../../../core/server/failures.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { makeOnce, type MakeOnce } from "../../../widgets/dialogs/makeOnce.ts";
import { isLost } from "../../../widgets/dialogs/once.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { compressImage, getRatioImage } from "../../media/pictures/pictures.ts";
import { uploadQueue } from "../../media/upload/uploadQueue.ts";
import { chatEvents } from "../chatEvents.ts";
import { MessageClient } from "../MessageClient.ts";
import { rooms, type MessageDetail } from "../records.ts";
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

const sendingOnce = () => makeOnce<MessageDetail>(() => knownMessages);

/** Shows a message that has arrived. */
function showSent(userId: string, newMessage: MessageDetail): void {
  const roomId = newMessage.roomId ?? "";
  knownMessages.add(newMessage.id);
  rooms.change(roomId, { lastMessage: newMessage });
  chatEvents.broadcast({ type: "ON_MESSAGE_SENT", userId, roomId, newMessage });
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
  private readonly queues = new Map<string, QueuedText[]>();
  private nextId = 1;

  constructor() {
    super({ typed: {}, uploading: [], sendingTo: [] });
  }

  /** What has arrived from here. */
  private readonly sent = new Set<string>();
  /** The text that failed last, by whom it is for: it may have arrived, and only the answer got lost. */
  private readonly unsure = new Map<string, QueuedText>();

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
  }

  /** Sends what was typed. Blanks alone say nothing. */
  sendTyped(userId: string): void {
    const content = this.state.typed[userId] ?? "";
    if (content.trim() === "") return;
    const last = this.unsure.get(userId);
    const unsure = last?.isTyped && beginsWith(content, last) ? last : undefined;
    this.type(userId, "");
    if (unsure) this.send(userId, unsure);
    // What was written behind it is a message of its own.
    const rest = unsure ? content.slice(unsure.content.length + 1) : content;
    if (rest.trim() !== "") this.send(userId, { content: rest, isTyped: true, sendOnce: sendingOnce() });
  }

  /** Who taps it again while it is on its way doesn't mean to say it twice. */
  sendReady(userId: string, content: string): void {
    const isOnItsWay = this.queues.get(userId)?.some((text) => !text.isTyped && text.content === content);
    if (isOnItsWay) return;
    const unsure = this.unsure.get(userId);
    const isUnsure = unsure?.isTyped === false && unsure.content === content;
    this.send(userId, isUnsure ? unsure : { content, isTyped: false, sendOnce: sendingOnce() });
  }

  private send(userId: string, text: QueuedText): void {
    const queue = this.queues.get(userId) ?? [];
    this.queues.set(userId, queue);
    queue.push(text);
    if (queue.length === 1) void this.sendQueue(userId, queue);
  }

  /** One after the other, so that they arrive in their order. */
  private async sendQueue(userId: string, queue: QueuedText[]): Promise<void> {
    this.update({ sendingTo: [...this.state.sendingTo, userId] });
    for (let [text] = queue; text; [text] = queue) {
      try {
        await this.deliverText(userId, text);
        queue.shift();
      } catch (failure) {
        if (failure instanceof OutdatedException) return; // where `begun` finds it
        // What waited behind it comes back as well, else it would arrive before it.
        const unsent = queue.splice(0).filter(({ isTyped }) => isTyped);
        const since = this.state.typed[userId] ?? "";
        this.type(userId, [...unsent.map(({ content }) => content), since].filter(Boolean).join("\n"));
        this.unsure.set(userId, text);
        showFailure(failure, t("message.send-message-failed"));
      }
    }
    this.update({ sendingTo: this.state.sendingTo.filter((each) => each !== userId) });
  }

  private async deliverText(userId: string, { content, sendOnce }: QueuedText): Promise<void> {
    const text = content.trim();
    const message = await sendOnce(() => MessageClient.sendMessage(text, userId), {
      newest: () => newestWith(userId),
      isIt: (other) => this.isNewOwn(other) && other.content === text,
    });
    this.sent.add(message.id);
    showSent(userId, message);
  }

  /** Whether it is from here, and no other one that has arrived. */
  private isNewOwn({ id, userLoginMessage, systemMessage }: MessageDetail): boolean {
    return userLoginMessage && !systemMessage && !this.sent.has(id);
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
    let mayHaveArrived = false;
    try {
      const send = async () => {
        const sessionId = await this.upload(images);
        mayHaveArrived = true;
        return MessageClient.sendMessage("", userId, sessionId);
      };
      const sent = await sendOnce(send, {
        newest: () => newestWith(userId),
        isIt: (other) => this.isNewOwn(other) && other.nbMedia === images.length && !this.hasTwin(message),
      });
      this.sent.add(sent.id);
      showSent(userId, sent);
      this.giveUp(message);
    } catch (failure) {
      const failed = (each: UploadingMessageDetail) => (each === message ? { ...each, hasFailed: true } : each);
      this.update({ uploading: this.state.uploading.map(failed) });
      const isUnsure = mayHaveArrived && isLost(failure) && this.hasTwin(message);
      showFailure(failure, t(isUnsure ? "message.photos-may-have-arrived" : "message.upload-image_error"));
    }
  }

  /** As many other photos are on their way to the same one: nothing tells which of them have arrived. */
  private hasTwin({ id, userId, images }: UploadingMessageDetail): boolean {
    return this.state.uploading.some(
      (other) => other.id !== id && other.userId === userId && other.images.length === images.length,
    );
  }

  private async upload(images: readonly SentImage[]): Promise<string> {
    const [sessionId, ...files] = await Promise.all([
      MediaClient.initMediaUpload("POST"),
      ...images.map(({ file }) => compressed(file)),
    ]);
    try {
      const send = (file: File, index: number) =>
        uploadQueue.upload({ sessionId, type: "IMAGE_MESSAGE", file, ratio: images[index]!.ratio });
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
