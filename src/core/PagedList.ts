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
  readonly ended: boolean;
}

/**
 * A list that arrives in pages. The newest load wins, what is shown stays until its replacement is there, a failed
 * page is asked for again, and an item that a later page repeats shows once.
 */
export class PagedList<Item extends { readonly id: string }, Cursor = string> extends ViewModel<PagedState<Item>> {
  private next: Cursor | undefined;
  private run = 0;
  private failed: "first" | "more" = "first";
  private load: LoadPage<Item, Cursor>;

  constructor(load: LoadPage<Item, Cursor>) {
    super({ items: undefined, loading: undefined, failure: undefined, ended: false });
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

  /** The next page; nothing happens while a page is under way or when none is left. */
  async more(): Promise<void> {
    const { items, loading, ended } = this.state;
    if (!items || loading || ended) return;
    await this.fetch("more", this.next);
  }

  /** Repeats what failed last. */
  retry(): Promise<void> {
    return this.failed === "more" ? this.more() : this.reload();
  }

  remove(id: string): void {
    this.update({ items: this.state.items?.filter((item) => item.id !== id) });
  }

  private async fetch(loading: "first" | "more", cursor: Cursor | undefined): Promise<void> {
    const run = ++this.run;
    this.update({ loading, failure: undefined });
    try {
      const { items, next } = await this.load(cursor);
      if (run !== this.run) return; // a newer load has taken over
      this.next = next ?? undefined;
      const before = loading === "more" ? (this.state.items ?? []) : [];
      const known = new Set(before.map((item) => item.id));
      const added = items.filter((item) => !known.has(item.id) && known.add(item.id));
      this.update({ items: [...before, ...added], loading: undefined, ended: this.next === undefined });
    } catch (failure) {
      if (run !== this.run) return;
      this.failed = loading;
      this.update({ failure, loading: undefined });
    }
  }
}
