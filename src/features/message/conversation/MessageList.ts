import { PagedList, type LoadPage } from "../../../core/state/PagedList.ts";
import type { HistoryPlace } from "../MessageClient.ts";
import type { MessageDetail } from "../records.ts";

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
    this.waiting = [...this.waiting, message];
    this.takeWaiting();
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
