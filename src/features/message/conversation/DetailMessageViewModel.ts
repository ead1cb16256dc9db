import { logError } from "../../../core/log.ts";
import type { UserFullProfile, UserSimple } from "../../../core/records/users.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { lookAgain, lookAgainOnceBack } from "../../../core/state/lookAgain.ts";
import type { Page } from "../../../core/state/PagedList.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { announce } from "../../../widgets/dialogs/messages.tsx";
import { pushedMessage } from "../../notification/NotificationService.tsx";
import { fullProfiles } from "../../profile/follows.ts";
import { loadFullProfile } from "../../profile/fullProfile.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { CHAT_MESSAGE, chatEvents, conversations, type ChatEvent, type Written } from "../chatEvents.ts";
import { markRead } from "../markRead.ts";
import { MessageClient, type HistoryPlace } from "../MessageClient.ts";
import { rooms, type MessageDetail, type SuggestMessage } from "../records.ts";
import type { Conversation } from "../routes.ts";
import { findPartner } from "./findPartner.ts";
import { marksOf } from "./marks.ts";
import { MessageList } from "./MessageList.ts";
import { outboxProvider, type OutboxState } from "./Outbox.ts";

interface DetailMessageState {
  /** The other one, as soon as it is known who that is. Their id is enough to write to them. */
  readonly userId: string | undefined;
  readonly partner: UserSimple | undefined;
  /** None while the two have no messages. */
  readonly roomId: string | undefined;
  readonly suggestMessages: readonly SuggestMessage[];
  /** The message that tells when it was sent. */
  readonly shownId: string | undefined;
}

function asUserSimple({ id, username, fullname, profilePhoto, ...profile }: UserFullProfile): UserSimple {
  const { followed, verified, blocked } = profile;
  return { id, username, fullname, profilePhoto, followed, verified, blocked, incognito: false };
}

/** Has screen readers say what the other one has just written. */
function tellNew(now: readonly MessageDetail[], before: readonly MessageDetail[]): void {
  const known = now.findLastIndex(({ id }) => before.some((message) => message.id === id));
  if (known < 0 && before.length > 0) return; // another part of the conversation
  for (const { userLoginMessage, user, content, medias } of now.slice(known + 1)) {
    const words = content || t("message.have-sent-image", medias?.length ?? 0);
    if (!userLoginMessage) announce(`${user?.fullname ?? ""}: ${words}`);
  }
}

/** What two people write to each other, while one of them looks at it. */
export class DetailMessageViewModel extends ViewModel<DetailMessageState> {
  readonly list = new MessageList(
    (place) => this.load(place),
    () => this.renew(),
  );
  /** The message to open the conversation at, until its newest ones are asked for. */
  private messageId: string | undefined;
  /** Messages are fetched one after the other, so that they show in their order. */
  private arriving: Promise<void> = Promise.resolve();

  constructor({ userId, roomId, messageId }: Conversation) {
    // Who finds an own message may name the wrong one of the two.
    const partnerId = roomId && userId === userLogged()?.id ? undefined : userId;
    const profile = partnerId ? fullProfiles.get(partnerId) : undefined;
    const partner = (roomId && rooms.get(roomId)?.user) || (profile && asUserSimple(profile));
    super({
      userId: partnerId || partner?.id,
      partner: partner || undefined,
      roomId: roomId || undefined,
      suggestMessages: [],
      shownId: undefined,
    });
    this.messageId = messageId;
    if (messageId) this.list.openAt(messageId);
  }

  override dispose(): void {
    super.dispose();
    this.list.dispose();
  }

  /** Follows what happens while the conversation is open, whether or not its user looks at it. */
  listen(isLookedAt: () => boolean): () => void {
    const shows = (written: Written) => isLookedAt() && this.list.state.ended && this.isHere(written);
    conversations.add(shows);
    const stops = [
      chatEvents.sub((event) => this.onMessage(event)),
      this.list.store.subscribe((now, before) => {
        if (now.items !== before.items && before.ended && isLookedAt()) tellNew(now.items ?? [], before.items ?? []);
      }),
      outboxProvider.read().store.subscribe((now, before) => {
        const { items, ended } = this.list.state;
        // Who answers an old message would else see nothing of it, and send it again.
        if (items && !ended && this.countOwn(now) > this.countOwn(before)) void this.clickSeeNewest();
      }),
      whenBack(() => this.renew()),
      lookAgain.sub(() => this.renew()),
      // A donation puts a thank-you card here, of which both are told in other ways than of messages.
      pushedMessage.sub(({ type }) => type !== CHAT_MESSAGE && this.renew()),
    ];
    const listening = new AbortController();
    addEventListener("online", () => this.renew(), { signal: listening.signal });
    return () => {
      conversations.delete(shows);
      listening.abort();
      for (const stop of stops) stop();
    };
  }

  async loadSuggestMessage(): Promise<void> {
    try {
      this.update({ suggestMessages: await this.ask(() => MessageClient.getSuggestMessage()) });
    } catch (failure) {
      logError("No suggested messages", failure);
    }
  }

  /** They come back with a new screen only. */
  handleCloseSuggest(): void {
    this.update({ suggestMessages: [] });
  }

  /** Tells when a message was sent, unless that stands above it anyway. */
  clickItem(message: MessageDetail): void {
    const messages = this.list.state.items ?? [];
    const mark = marksOf(messages)[messages.indexOf(message)];
    this.update({ shownId: mark === "date" || mark === "time" ? undefined : message.id });
  }

  /** Shows the newest messages in the place of older ones. */
  async clickSeeNewest(): Promise<void> {
    this.messageId = undefined;
    await this.list.reload();
    const { items, failure } = this.list.state;
    const newest = items?.at(-1);
    if (failure !== undefined) showFailure(failure, t("base.fail_to_load"));
    else if (newest) this.list.openAt(newest.id);
  }

  /** So many messages of the signed-in user are on their way here. */
  private countOwn({ sending, uploading }: OutboxState): number {
    return [...sending, ...uploading].filter(({ userId }) => userId === this.state.userId).length;
  }

  /** Takes a message out that the server has deleted. */
  remove({ id }: MessageDetail): void {
    this.list.remove(id);
    const { roomId } = this.state;
    if (!roomId) return;
    const replaceMessage = this.list.state.items?.findLast((message) => message.id !== id); // also once this is closed
    if (replaceMessage && rooms.get(roomId)?.lastMessage.id === id)
      rooms.change(roomId, { lastMessage: replaceMessage });
    chatEvents.broadcast({ type: "ON_MESSAGE_DELETED", roomId, id, replaceMessage });
  }

  private async load(place: HistoryPlace | undefined): Promise<Page<MessageDetail, HistoryPlace>> {
    const nothing = { items: [], next: undefined };
    const roomId = this.state.roomId ?? (await this.findRoom());
    const { userId, partner } = this.state;
    const learning = partner && roomId ? undefined : this.learnPartner(); // without a room, they may be blocked by now
    if (!roomId) return nothing;
    if (!place) this.markRead(roomId);
    try {
      // Without knowing whom it is with, nobody could answer.
      const [{ list, nextPageId, previousId }] = await Promise.all([
        this.read(roomId, place),
        userId ? null : learning,
      ]);
      if (this.state.userId) {
        const outbox = outboxProvider.read();
        outbox.goOn(this.state.userId);
        if (!previousId) outbox.learnArrived(this.state.userId, list);
      }
      return {
        items: list.toReversed(),
        next: previousId ? { previousId } : undefined,
        earlier: nextPageId ? { nextPageId } : undefined,
      };
    } catch (failure) {
      if (place || !userId || !(failure instanceof BusinessException)) throw failure;
      // It has been deleted. The two may have begun anew since, or still can.
      this.update({ roomId: undefined });
      const newRoomId = await this.findRoom();
      if (newRoomId && newRoomId !== roomId) return this.load(undefined);
      if (!newRoomId) await this.learnPartner();
      return nothing;
    }
  }

  private async read(roomId: string, place: HistoryPlace | undefined) {
    const { messageId } = this;
    if (place || !messageId) return MessageClient.getMessage(roomId, place);
    try {
      return await MessageClient.getMessage(roomId, { messageId });
    } catch (failure) {
      if (!(failure instanceof BusinessException)) throw failure;
      this.messageId = undefined; // it has been deleted
      return MessageClient.getMessage(roomId);
    }
  }

  /** The server refuses when the two have no messages. */
  private async findRoom(): Promise<string | undefined> {
    const { userId } = this.state;
    if (!userId) return undefined;
    try {
      const room = await MessageClient.getRoomByUser(userId);
      rooms.keep([room]);
      this.update({ roomId: room.id, partner: room.user });
      return room.id;
    } catch (failure) {
      if (failure instanceof BusinessException) return undefined;
      throw failure;
    }
  }

  private async learnPartner(): Promise<void> {
    const { userId, roomId } = this.state;
    try {
      const partner = await this.ask(async () =>
        userId ? asUserSimple(await loadFullProfile(userId)) : roomId ? findPartner(roomId) : undefined,
      );
      if (partner) this.update({ partner, userId: partner.id });
    } catch (failure) {
      if (!userId) throw failure;
      logError("Nobody knows whom the conversation is with", failure);
    }
  }

  /** The server may have given the two another room, after all their messages were deleted. */
  private isHere({ roomId, userId }: Written): boolean {
    const { state } = this;
    return (roomId !== undefined && roomId === state.roomId) || (userId !== undefined && userId === state.userId);
  }

  private onMessage(event: ChatEvent): void {
    const { roomId } = this.state;
    // What is deleted in a conversation may show once more beneath it, with the other's profile in between.
    if (event.type === "ON_MESSAGE_DELETED") this.list.remove(event.id);
    if (event.type === "ON_ROOM_DELETED" && roomId && event.roomIds.includes(roomId)) void this.list.reload();
    if (event.type !== "ON_MESSAGE" && event.type !== "ON_MESSAGE_SENT") return;
    if (!this.isHere(event)) return;
    if (event.roomId && event.roomId !== roomId) this.update({ roomId: event.roomId });
    if (event.type === "ON_MESSAGE_SENT") {
      this.list.add(event.newMessage);
      if (this.list.state.ended) this.list.openAt(event.newMessage.id);
      return;
    }
    this.arriving = this.arriving.then(() => this.receive(event));
  }

  private async receive({ roomId, messageId }: { roomId: string; messageId: string }): Promise<void> {
    try {
      this.list.add(await this.ask(() => MessageClient.getMessageById(messageId)));
      // It may answer what was written on another phone of the same person. Reading that marks both as read.
      if (this.list.state.ended) this.renew();
      else this.markRead(roomId);
    } catch (failure) {
      logError("A new message didn't arrive", failure);
      if (!(failure instanceof BusinessException)) lookAgainOnceBack(); // nothing else tells of it
    }
  }

  /** Brings what came while the app was away or offline. Where older messages are read, newer pages will. */
  private renew(): void {
    const { items, ended } = this.list.state;
    if (!items || !ended) return;
    this.messageId = undefined;
    void this.list.renew();
  }

  private markRead(roomId: string): void {
    markRead([roomId]).catch((failure: unknown) => logError("The conversation isn't marked as read", failure));
  }
}
