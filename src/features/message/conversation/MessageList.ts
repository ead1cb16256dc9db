import { whenSessionChanges } from "../../../core/server/session.ts";
import { PagedList, type LoadPage } from "../../../core/state/PagedList.ts";
import type { HistoryPlace } from "../MessageClient.ts";
import type { MessageDetail } from "../records.ts";

/** The ids of all messages that have shown somewhere. */
export const knownMessages = new Set<string>();
/** Those that were deleted here. */
const deletedMessages = new Set<string>();
whenSessionChanges(() => {
  knownMessages.clear();
  deletedMessages.clear();
});

/** The messages of a conversation, the newest last. */
export class MessageList extends PagedList<MessageDetail, HistoryPlace> {
  /** Those that came by themselves. While newer pages are missing, or the first one is on its way, they wait here. */
  private waiting: readonly MessageDetail[] = [];
  private readonly askForOrder: () => void;

  /** Has the newest ones asked for where nobody but the server knows which came first. */
  constructor(load: LoadPage<MessageDetail, HistoryPlace>, askForOrder: () => void) {
    super(load);
    this.askForOrder = askForOrder;
    this.store.subscribe(() => this.takeWaiting());
  }

  /** Puts a message where it belongs, unless a page brings it as well. */
  add(message: MessageDetail): void {
    if (deletedMessages.has(message.id)) return;
    knownMessages.add(message.id);
    this.waiting = [...this.waiting, message];
    this.takeWaiting();
  }

  override remove(id: string): void {
    deletedMessages.add(id);
    super.remove(id);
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
    let isOrderKnown = true;
    for (const message of added) {
      if (messages.some(({ id }) => id === message.id)) continue;
      const before = messages.findLastIndex(({ createdTime }) => createdTime <= message.createdTime);
      // Times have whole seconds. In the same one, the messages of one person come in their order, those of two may cross.
      const last = messages[before];
      if (last?.createdTime === message.createdTime && last.user?.id !== message.user?.id) isOrderKnown = false;
      messages.splice(before + 1, 0, message);
    }
    if (messages.length > items.length) this.update({ items: messages });
    if (!isOrderKnown) this.askForOrder();
  }
}
