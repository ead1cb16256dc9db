import { logError } from "./log.ts";
import { ViewModel } from "./ViewModel.ts";

export interface Page<Item, Cursor> {
  readonly items: readonly Item[];
  /** Where the next page begins; nothing at the end. */
  readonly next: Cursor | null | undefined;
}

/** Asks for the first page (no cursor) or for the one that a cursor names. */
export type LoadPage<Item, Cursor> = (cursor: Cursor | undefined) => Promise<Page<Item, Cursor>>;

export interface PagedState<Item> {
  /** Nothing until the first page has arrived. */
  readonly items: readonly Item[] | undefined;
  readonly loading: "first" | "more" | undefined;
  readonly failure: unknown;
  /** What the failure is of: the whole list, or only its next page. */
  readonly failed: "first" | "more" | undefined;
  readonly ended: boolean;
}

/** What followed in a list on the last item that a newer page of it still holds. */
function after<Item extends { readonly id: string }>(page: readonly Item[], list: readonly Item[]): readonly Item[] {
  const places = new Map(list.map(({ id }, index) => [id, index]));
  const last = page.findLast(({ id }) => places.has(id));
  return last ? list.slice(places.get(last.id)! + 1) : [];
}

/**
 * A list that arrives in pages. The newest load wins, what is shown stays until its replacement is there, a failed
 * page is asked for again, and an item that a later page repeats shows once.
 */
export class PagedList<Item extends { readonly id: string }, Cursor = string> extends ViewModel<PagedState<Item>> {
  private next: Cursor | undefined;
  private run = 0;
  /** Removed since the newest load began, whose answer may still hold them. */
  private readonly removed = new Set<string>();
  private load: LoadPage<Item, Cursor>;

  constructor(load: LoadPage<Item, Cursor>) {
    super({ items: undefined, loading: undefined, failure: undefined, failed: undefined, ended: false });
    this.load = load;
  }

  /** Loads the first page, with another source when one is given (another keyword or filter). */
  reload(load: LoadPage<Item, Cursor> = this.load): Promise<void> {
    if (load !== this.load) {
      this.load = load;
      this.update({ items: undefined, ended: false });
    }
    return this.fetch("first", undefined);
  }

  /**
   * Brings what is new on top and keeps the pages below it, where somebody may be reading. When nothing of what is
   * shown is on the first page any more, the list starts anew. A failure takes nothing away.
   */
  renew(): Promise<void> {
    const goesOn = this.next !== undefined || this.state.ended;
    return this.fetch("first", undefined, goesOn && this.state.items !== undefined);
  }

  /** The next page; nothing happens while a page is under way, when none is left, or after one that failed. */
  async more(): Promise<void> {
    const { items, loading, failed, ended } = this.state;
    if (!items || loading || failed === "more" || ended) return;
    await this.fetch("more", this.next);
  }

  /** Repeats what failed last. */
  retry(): Promise<void> {
    return this.state.failed === "more" ? this.fetch("more", this.next) : this.reload();
  }

  /** Puts an item first, whether it is new or stood elsewhere. */
  putFirst(first: Item): void {
    this.update({ items: [first, ...(this.state.items ?? []).filter((item) => item.id !== first.id)] });
  }

  remove(id: string): void {
    this.removed.add(id);
    this.drop((item) => item.id === id);
  }

  protected drop(leaves: (item: Item) => boolean): void {
    this.update({ items: this.state.items?.filter((item) => !leaves(item)) });
  }

  /** Shows what the device has kept, until the first page takes its place. At its end, that page tells what follows. */
  showKept(items: readonly Item[]): void {
    this.update({ items });
    // Lists are made while their screen is drawn, when nothing else may be drawn anew.
    queueMicrotask(() => this.learnKept(items));
  }

  /** Takes in what the device has kept. It counts for nothing that is known already. */
  protected learnKept(_items: readonly Item[]): void {}

  /** What to show of a page that has just arrived. */
  protected accept(items: readonly Item[]): readonly Item[] {
    return items;
  }

  private async fetch(loading: "first" | "more", cursor: Cursor | undefined, isRenewal = false): Promise<void> {
    const run = ++this.run;
    this.removed.clear();
    this.update({ loading, failure: undefined, failed: undefined });
    try {
      const { items, next } = await this.load(cursor);
      if (run !== this.run) return; // a newer load has taken over
      const before = cursor === undefined ? [] : (this.state.items ?? []);
      const known = new Set([...this.removed, ...before.map((item) => item.id)]);
      const added = this.accept(items).filter((item) => !known.has(item.id) && known.add(item.id));
      // A server that answers the same page again and again has no more to give.
      const follows = next === cursor ? undefined : (next ?? undefined);
      const keepsRest = (isRenewal || loading === "more") && cursor === undefined && follows !== undefined;
      const below = keepsRest ? after(added, this.state.items ?? []).filter((item) => !known.has(item.id)) : [];
      if (below.length === 0 || loading === "more") this.next = follows;
      this.update({ items: [...before, ...added, ...below], loading: undefined, ended: this.next === undefined });
    } catch (failure) {
      if (run !== this.run) return;
      if (isRenewal) logError("Renewing a list failed", failure);
      this.update({ loading: undefined, ...(!isRenewal && { failure, failed: loading }) });
    }
  }
}
