import { PagedList } from "../../../core/state/PagedList.ts";
import { toggled } from "../../../core/state/toggled.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { accepted, attempt } from "../../../widgets/dialogs/attempt.ts";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { pushedMessage } from "../../notification/NotificationService.tsx";
import { newBlock } from "../../profile/follows.ts";
import { CHAT_MESSAGE, chatEvents, type ChatEvent } from "../chatEvents.ts";
import { deleteRooms, seenIn } from "../deleteRooms.ts";
import { markRead } from "../markRead.ts";
import { rooms, type MessageModel } from "../records.ts";
import { roomPages } from "../roomPages.ts";

interface ListMessageState {
  readonly isEditing: boolean;
  /** The conversations that are picked, by their ids. */
  readonly selected: readonly string[];
}

/** The conversations of the signed-in user, the last written in first. */
export class ListMessageViewModel extends ViewModel<ListMessageState> {
  readonly list = new PagedList<MessageModel, number>(roomPages(""));

  constructor() {
    super({ isEditing: false, selected: [] });
  }

  override dispose(): void {
    super.dispose();
    this.list.dispose();
  }

  /** Follows what is written, read and deleted, and catches up with what was missed. */
  listen(): () => void {
    const renew = () => void this.list.renew();
    const stops = [
      chatEvents.sub((event) => this.onMessage(event)),
      newBlock.sub((userId) => {
        const theirs = this.list.state.items?.filter(({ user }) => user.id === userId) ?? [];
        this.leave(theirs.map(({ id }) => id));
      }),
      whenBack(renew),
      // Thank-you cards are told of in other ways than messages.
      pushedMessage.sub(({ type }) => type !== CHAT_MESSAGE && renew()),
    ];
    const listening = new AbortController();
    addEventListener("online", renew, { signal: listening.signal });
    return () => {
      listening.abort();
      for (const stop of stops) stop();
    };
  }

  clickEditOrDone(): void {
    this.update({ isEditing: !this.state.isEditing, selected: [] });
  }

  onCheckedChange(roomId: string): void {
    this.update({ selected: toggled(this.state.selected, roomId) });
  }

  /** What the buttons are about: with nothing picked, all that is shown. */
  get concerned(): readonly string[] {
    const { selected } = this.state;
    return selected.length > 0 ? selected : (this.list.state.items ?? []).map(({ id }) => id);
  }

  async clickRead(): Promise<void> {
    const { items = [] } = this.list.state;
    if (!items.some((room) => (rooms.latest(room)?.nbUnread ?? 0) > 0)) return;
    const { concerned } = this;
    const { selected } = this.state;
    this.update({ selected: [] });
    const marked = markRead(concerned).catch((failure: unknown) => {
      if (this.state.selected.length === 0) this.update({ selected }); // others may have been picked since
      throw failure;
    });
    await accepted(marked, {}, t("message.mark-read-list-message-failed"));
    void this.list.renew(); // somebody may have written meanwhile
  }

  async delete(roomIds: readonly string[], seen = seenIn(roomIds)): Promise<void> {
    if (await attempt([deleteRooms, roomIds, seen], {}, t("message.delete-list-message-failed")))
      showToastSuccessMessage(t("message.delete-list-message-success"));
  }

  private onMessage(event: ChatEvent): void {
    switch (event.type) {
      case "ON_ROOM_DELETED":
        this.leave(event.roomIds);
        void this.list.renew(); // what was written since brings a conversation back
        break;
      case "ON_MESSAGE_DELETED":
        if (!event.replaceMessage) this.list.remove(event.roomId);
        // Without its last message, a conversation moves down, maybe beyond what has been loaded.
        else if (this.list.state.items?.some(({ lastMessage }) => lastMessage.id === event.id)) void this.list.reload();
        break;
      default:
        void this.list.renew();
    }
  }

  private leave(roomIds: readonly string[]): void {
    for (const id of roomIds) this.list.remove(id);
    this.update({ selected: this.state.selected.filter((id) => !roomIds.includes(id)) });
  }
}
