import { logError } from "../log.ts";
import { isSameData } from "./isSameData.ts";
import { ViewModel } from "./ViewModel.ts";

export interface Page<Item, Cursor> {
  readonly items: readonly Item[];
  /** Where the next page begins; nothing at the end. */
  readonly next: Cursor | null | undefined;
  /** Where the rows above begin, in a list that opens in its middle or at its end; nothing at the top. */
  readonly earlier?: Cursor | null | undefined;
  /** How many there are in all, where the server tells. */
  readonly total?: number | null | undefined;
}

/**
 * Asks for the first page (no cursor) or for the one that a cursor names. Since that cursor came, so many rows have left
 * the list: pages that go by number have moved up as far.
 */
export type LoadPage<Item, Cursor> = (cursor: Cursor | undefined, left: number) => Promise<Page<Item, Cursor>>;

/** The whole list, or the rows below or above those that are there. */
type Part = "first" | "more" | "earlier";

/** An item by its key, and so many pixels past its beginning. */
export interface ReadPlace {
  readonly key: string;
  readonly past: number;
}

export interface PagedState<Item> {
  /** Nothing until the first page has arrived. */
  readonly items: readonly Item[] | undefined;
  readonly loading: Part | undefined;
  readonly failure: unknown;
  /** What the failure is of. */
  readonly failed: Part | undefined;
  /** Nothing follows below. */
  readonly ended: boolean;
  /** Further rows stand above. */
  readonly hasEarlier: boolean;
  readonly total: number | undefined;
  /** What the reader came for. Each wish is an object of its own. */
  readonly opensAt: ReadPlace | undefined;
}

interface Asked<Cursor> {
  readonly loading: Part;
  /** Nothing for the first page. */
  readonly cursor: Cursor | undefined;
  readonly left: number;
  /** What the page doesn't reach stays around it. */
  readonly isRenewal: boolean;
}

interface Place<Item> {
  readonly item: Item;
  /** What stood above it. */
  readonly above: readonly Item[];
}

/** An item that was put here, and where it belongs among the others. */
interface Put<Item> {
  readonly item: Item;
  readonly among: (item: Item, others: readonly Item[]) => readonly Item[];
}

type KeyOf<Item> = (item: Item) => string;

/** Items that may lack an id are known by something else, which their list has to be told. */
type Keyed<Item> = Item extends { readonly id: string } ? [keyOf?: KeyOf<Item>] : [keyOf: KeyOf<Item>];

/** So often in a row a server may answer the same page before it counts as the last. New rows on top repeat some, too. */
const MOST_REPEATED = 2;

const idOf = (item: unknown) => (item as { readonly id: string }).id;

/**
 * How far down a page reaches in the list that was there before, by the former places of its rows. One that has come up
 * from further below says nothing of the rows between: of the most that have kept their order, the last one counts.
 */
function lastInOrder(places: readonly number[]): number {
  /** Where a run of so many rows can end, at the earliest. */
  const ends: number[] = [];
  for (const place of places) {
    const longer = ends.findIndex((end) => end > place);
    ends[longer < 0 ? ends.length : longer] = place;
  }
  return ends.at(-1) ?? -1;
}

/**
 * A list that arrives in pages. The newest load wins, what is shown stays until its replacement is there, a failed
 * page is asked for again, and an item that another page repeats shows once.
 */
export class PagedList<Item, Cursor = string> extends ViewModel<PagedState<Item>> {
  /** Tells items apart. */
  readonly keyOf: KeyOf<Item>;
  private next: Cursor | undefined;
  private earlier: Cursor | undefined;
  private run = 0;
  /** The newest load, until it ends. */
  private underWay: Promise<void> | undefined;
  /** The renewal that begins when that has ended. */
  private nextRenewal: Promise<void> | undefined;
  /** Where the reader has come to an end while the first page was loading. */
  private reached: "more" | "earlier" | undefined;
  /** Removed since the list was last loaded anew, with the place where each stood. Answers may still hold them. */
  private readonly removed = new Map<string, Place<Item> | undefined>();
  /** Put here while the first page was on its way: its answer may have been made before. */
  private puts: readonly Put<Item>[] = [];
  /** Put on top while rows above were still to come: those then come below. */
  private readonly putAbove = new Set<string>();
  /** So many rows have left since the next page's cursor came. */
  private left = 0;
  private load: LoadPage<Item, Cursor>;
  private lastAnswer: { readonly keys: readonly string[]; readonly repeated: number } = { keys: [], repeated: 0 };
  /** The keys of what a page was joined to last, which a long list shouldn't gather for each further one. */
  private joined: { readonly items: readonly Item[]; readonly keys: Set<string> } | undefined;

  constructor(load: LoadPage<Item, Cursor>, ...[keyOf = idOf]: Keyed<Item>) {
    super({
      items: undefined,
      loading: undefined,
      failure: undefined,
      failed: undefined,
      ended: false,
      hasEarlier: false,
      total: undefined,
      opensAt: undefined,
    });
    this.load = load;
    this.keyOf = keyOf;
  }

  /** Loads the first page, with another source when one is given (another keyword or filter). */
  reload(load: LoadPage<Item, Cursor> = this.load): Promise<void> {
    if (load !== this.load) {
      this.load = load;
      this.update({ items: undefined, ended: false, hasEarlier: false, total: undefined });
    }
    return this.fetch("first");
  }

  /**
   * Brings what is new and keeps the pages around it, where somebody may be reading. When nothing of what is shown is on
   * the first page any more, the list starts anew. A failure takes nothing away. What is under way arrives first: where
   * news come faster than answers, none would ever show.
   */
  renew(): Promise<void> {
    if (this.underWay) return (this.nextRenewal ??= this.renewNext());
    const goesOn = this.next !== undefined || this.state.ended;
    return this.fetch("first", goesOn && this.state.items !== undefined);
  }

  private async renewNext(): Promise<void> {
    while (this.underWay) {
      await this.underWay;
      // Else those who read on would wait for as long as there are news.
      if (this.underWay === undefined && this.reached) void (this.reached === "more" ? this.more() : this.moreAbove());
    }
    this.nextRenewal = undefined;
    await this.renew();
  }

  /** The next page, which may be under way already; nothing happens when none is left, or after one that failed. */
  async more(): Promise<void> {
    if (this.state.loading === "first") this.reached = "more";
    if (this.state.loading === "more") await this.underWay;
    else if (this.canGoOn() && !this.state.ended) await this.fetch("more");
  }

  /** The same for the page above. */
  async moreAbove(): Promise<void> {
    if (this.state.loading === "first") this.reached = "earlier";
    if (this.canGoOn() && this.state.hasEarlier) await this.fetch("earlier");
  }

  private canGoOn(): boolean {
    const { items, loading, failed } = this.state;
    return items !== undefined && !loading && (failed ?? "first") === "first";
  }

  /** Repeats what failed last. */
  retry(): Promise<void> {
    const { failed = "first" } = this.state;
    return failed === "first" ? this.reload() : this.fetch(failed);
  }

  private read: () => ReadPlace | undefined = () => undefined;

  /** Where somebody is reading. Nothing at the top. */
  get readAt(): ReadPlace | undefined {
    return this.read();
  }

  /** Takes what knows that, from whoever draws the list, until the returned function is called. */
  tellReadAt(read: () => ReadPlace | undefined): () => void {
    this.read = read;
    return () => (this.read = () => undefined);
  }

  /** Brings an item into sight, at once or as soon as it has arrived. */
  openAt(key: string, past = 0): void {
    this.update({ opensAt: { key, past } });
  }

  /** Puts an item first, whether it is new or stood elsewhere. A list that has yet to be asked for will bring it along. */
  putFirst(first: Item): void {
    this.putAbove.add(this.keyOf(first));
    this.put({ item: first, among: (item, others) => [item, ...others] });
  }

  /** Puts an item last. */
  putLast(last: Item): void {
    this.put({ item: last, among: (item, others) => [...others, item] });
  }

  private put(put: Put<Item>): void {
    const { items, total, loading } = this.state;
    const key = this.keyOf(put.item);
    this.removed.delete(key);
    if (loading) this.puts = [...this.puts, put];
    if (!items) return;
    const others = items.filter((other) => this.keyOf(other) !== key);
    const isNew = others.length === items.length;
    this.update({ items: put.among(put.item, others), total: total !== undefined && isNew ? total + 1 : total });
  }

  /** The same in a first page that has just arrived, with the server's own item where it knows it already. */
  private putAgain(items: readonly Item[]): readonly Item[] {
    return this.puts
      .filter(({ item }) => !this.removed.has(this.keyOf(item)))
      .reduce((list, { item, among }) => {
        const known = list.find((other) => this.isSame(other, item));
        return among(
          known ?? item,
          list.filter((other) => other !== known),
        );
      }, items);
  }

  /** Whether the server's item is what the device has put here. */
  protected isSame(item: Item, put: Item): boolean {
    return this.keyOf(item) === this.keyOf(put);
  }

  /** Whether something was put first that the server has further down, where no page to come will bring it. */
  protected isFurtherDown(_item: Item): boolean {
    return false;
  }

  remove(key: string): void {
    if (!this.removed.has(key)) this.removed.set(key, undefined);
    this.drop((item) => this.keyOf(item) === key);
  }

  protected drop(leaves: (item: Item) => boolean): void {
    const { items = [], total } = this.state;
    const gone = new Set(items.filter(leaves));
    if (gone.size === 0) return;
    for (const [index, item] of items.entries())
      if (gone.has(item)) this.removed.set(this.keyOf(item), { item, above: items.slice(0, index) });
    this.left += gone.size;
    this.update({ items: items.filter((item) => !gone.has(item)), total: total && Math.max(0, total - gone.size) });
  }

  /** Puts back what was removed, as when the server has refused that. */
  bringBack(comesBack: (item: Item) => boolean): void {
    for (const place of this.removed.values()) {
      if (!place || !comesBack(place.item)) continue;
      this.left = Math.max(0, this.left - 1);
      const above = new Set(place.above);
      const among = (item: Item, others: readonly Item[]) =>
        others.toSpliced(others.findLastIndex((other) => above.has(other)) + 1, 0, item);
      this.put({ item: place.item, among });
    }
  }

  /**
   * Shows what is known already, such as what the device has kept, until the first page takes its place. At its end,
   * that page tells what follows.
   */
  show(items: readonly Item[]): void {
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

  private fetch(loading: Part, isRenewal = false): Promise<void> {
    this.reached = undefined;
    const load = this.fetchPage(loading, isRenewal).finally(() => {
      if (this.underWay === load) this.underWay = undefined;
    });
    this.underWay = load;
    return load;
  }

  private async fetchPage(loading: Part, isRenewal: boolean): Promise<void> {
    const run = ++this.run;
    const cursor = loading === "first" ? undefined : loading === "more" ? this.next : this.earlier;
    const { left } = this;
    if (loading === "first") this.removed.clear();
    if (cursor === undefined) {
      this.puts = [];
      this.putAbove.clear();
    }
    this.update({ loading, failure: undefined, failed: undefined });
    try {
      const page = await this.ask(() => this.load(cursor, left));
      if (run !== this.run) return; // a newer load has taken over
      const joined = this.join(page, { loading, cursor, left, isRenewal });
      const items = cursor === undefined ? this.putAgain(joined) : joined;
      const total = page.total == null ? this.state.total : page.total + items.length - joined.length;
      const [ended, hasEarlier] = [this.next === undefined, this.earlier !== undefined];
      this.update({ items, loading: undefined, ended, hasEarlier, total });
    } catch (failure) {
      if (run !== this.run) return;
      if (isRenewal) logError("Renewing a list failed", failure);
      this.update({ loading: undefined, ...(!isRenewal && { failure, failed: loading }) });
    }
  }

  /** Puts a page where it belongs among what is shown. Where nothing follows on a side, the page says what does. */
  private join(page: Page<Item, Cursor>, { loading, cursor, left, isRenewal }: Asked<Cursor>): readonly Item[] {
    // A server that answers the same page again and again has no more to give.
    const isRepeated = this.isRepeated(page.items, cursor === undefined);
    const follows = (edge: Cursor | null | undefined) =>
      isRepeated || (isSameData(edge, cursor) && (loading === "earlier" || left === 0))
        ? undefined
        : (edge ?? undefined);
    const [next, earlier] = [follows(page.next), follows(page.earlier)];

    const shown = this.state.items ?? [];
    const known = cursor === undefined ? new Set<string>() : this.keysOf(shown);
    const isNew = (item: Item) => {
      const key = this.keyOf(item);
      return !this.removed.has(key) && !known.has(key) && known.add(key).size > 0;
    };
    const added = this.accept(page.items).filter(isNew);

    let above: readonly Item[] = [];
    let below: readonly Item[] = [];
    if (cursor === undefined && (isRenewal || loading === "more")) {
      const places = new Map(shown.map((item, index) => [this.keyOf(item), index]));
      const stayed = added.flatMap((item) => places.get(this.keyOf(item)) ?? []);
      if (earlier !== undefined) above = shown.slice(0, stayed[0] ?? 0).filter(isNew);
      const last = lastInOrder(stayed);
      const isBelow = (item: Item, index: number) => index > last || this.isFurtherDown(item);
      if (next !== undefined && stayed.length > 0) below = shown.filter(isBelow).filter(isNew);
    } else if (cursor !== undefined) {
      const staysAbove = (item: Item) => loading === "more" || this.putAbove.has(this.keyOf(item));
      above = shown.filter(staysAbove);
      below = shown.filter((item) => !staysAbove(item));
    }

    if (above.length === 0 || loading === "earlier") this.earlier = earlier;
    if (below.length === 0 || loading === "more") {
      this.next = next;
      this.left -= left; // what has left meanwhile may still be in the answer
    } else {
      // What is gone from a renewed page has made those below it move up.
      this.left += Math.max(0, shown.length - above.length - added.length - below.length);
    }
    const items = [...above, ...added, ...below];
    this.joined = { items, keys: known };
    return items;
  }

  private isRepeated(items: readonly Item[], isFirst: boolean): boolean {
    const keys = items.map(this.keyOf);
    const isSame = !isFirst && keys.length > 0 && isSameData(keys, this.lastAnswer.keys);
    this.lastAnswer = { keys, repeated: isSame ? this.lastAnswer.repeated + 1 : 0 };
    return this.lastAnswer.repeated >= MOST_REPEATED;
  }

  private keysOf(items: readonly Item[]): Set<string> {
    return this.joined?.items === items ? this.joined.keys : new Set(items.map(this.keyOf));
  }
}
