import { whenSessionChanges } from "../../../core/server/session.ts";
import { PagedList, type LoadPage } from "../../../core/state/PagedList.ts";
import type { HistoryPlace } from "../MessageClient.ts";
import type { MessageDetail } from "../records.ts";

/** The ids of all messages that have shown somewhere. */
export const knownMessages = new Set<string>();
whenSessionChanges(() => knownMessages.clear());

/** The messages of a conversation, the newest last. */
export class MessageList extends PagedList<MessageDetail, HistoryPlace> {
  /** Those that came by themselves. While newer pages are missing, or the first one is on its way, they wait here. */
  private waiting: readonly MessageDetail[] = [];

  constructor(load: LoadPage<MessageDetail, HistoryPlace>) {
    super(load);
    this.store.subscribe(() => this.takeWaiting());
  }

  /** Puts a message where it belongs, unless a page brings it as well. */
  add(message: MessageDetail): void {
    knownMessages.add(message.id);
    this.waiting = [...this.waiting, message];
    this.takeWaiting();
  }

  protected override accept(items: readonly MessageDetail[]): readonly MessageDetail[] {
    for (const { id } of items) knownMessages.add(id);
    return items;
  }

  private takeWaiting(): void {
    const { items, loading, ended } = this.state;
    if (this.waiting.length === 0 || !items || !ended || loading === "first") return;
    const added = this.waiting;
    this.waiting = [];
    const messages = [...items];
    for (const message of added) {
      if (messages.some(({ id }) => id === message.id)) continue;
      // Times have whole seconds: of two messages in the same one, that which came later is the newer.
      const before = messages.findLastIndex(({ createdTime }) => createdTime <= message.createdTime);
      messages.splice(before + 1, 0, message);
    }
    if (messages.length > items.length) this.update({ items: messages });
  }
}
