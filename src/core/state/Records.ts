import { useCallback, useMemo, useSyncExternalStore } from "react";
import { whenSessionChanges } from "../server/session.ts";
import { answersUnderWay } from "../timing/underWay.ts";
import { isSameData } from "./isSameData.ts";

interface Identified {
  readonly id: string;
}

/** How lists and other records carry what the server also gives by itself. */
interface ShortForm<Item> {
  /** The records in it, which may be short as well. */
  readonly holds?: readonly (keyof Item)[];
  /** What is gone when a list leaves it blank. */
  readonly gone?: (sent: Item) => readonly (keyof Item)[];
}

/**
 * The newest version of each record by id, for everything that shows it. Lists keep what the server sent and draw
 * `useRecord(records, item)`, so a change made anywhere shows everywhere. It also holds against answers that were under
 * way when it was made, since they may be older.
 */
export class Records<Item extends Identified> {
  private readonly items = new Map<string, Item>();
  /** What other records have told of those that nothing else has brought yet. */
  private readonly named = new Map<string, Partial<Item>>();
  private readonly removed = new Set<string>();
  private readonly whole = new Set<string>();
  /** What the newest changes make of an older version, in their order. */
  private readonly held = new Map<string, Set<(older: Item) => Item>>();
  private readonly watchers = new Map<string, Set<() => void>>();
  private readonly shortForm: ShortForm<Item> | undefined;

  /**
   * With a short form, what lists leave out or send as null says nothing: what is known stays. Without one the records come
   * only in lists, which tell all.
   */
  constructor(shortForm?: ShortForm<Item>) {
    this.shortForm = shortForm;
    whenSessionChanges(() => {
      this.items.clear();
      this.named.clear();
      this.whole.clear();
      this.removed.clear();
      this.held.clear();
    });
  }

  /** Takes what a list just brought. An answer that was under way brings nothing back that was removed meanwhile. */
  keep(items: readonly Item[]): void {
    for (const item of items) {
      const known = this.get(item.id);
      const newest = this.upToDate(known ?? this.named.get(item.id), item, this.shortForm?.gone?.(item));
      // What says nothing new draws nothing anew.
      if (newest !== known) this.put(newest);
    }
  }

  /** Takes what other records tell of some: by itself it is too little to show. */
  keepNamed(items: readonly (Identified & { readonly [Key in keyof Item]?: Item[Key] | null | undefined })[]): void {
    for (const item of items as readonly Item[]) {
      const known = this.get(item.id);
      const newest = this.upToDate(known ?? this.named.get(item.id), item);
      if (!known) this.named.set(item.id, newest);
      else if (newest !== known) this.put(newest);
    }
  }

  /** Takes a whole record, as the server gives it when asked for that one: nothing of an older one stays. */
  keepWhole(item: Item): void {
    this.whole.add(item.id);
    this.put(item);
  }

  /** Takes what may be older than what is known already, such as a list that the device has kept. */
  keepUnknown(items: readonly Item[]): void {
    this.keep(items.filter(({ id }) => !this.get(id)));
  }

  /** Takes a whole record as the server gives it when it has changed it. */
  keepChanged(item: Item): void {
    this.hold(item.id, () => item);
    this.keepWhole(item);
  }

  /** Changes what the server has accepted, or is being asked to. */
  change(id: string, changes: Partial<Item> | ((item: Item) => Partial<Item>)): void {
    const item = this.items.get(id);
    if (!item) return;
    const changed = typeof changes === "function" ? changes(item) : changes;
    this.hold(id, (older) => ({ ...older, ...changed }));
    this.put(item);
  }

  remove(id: string): void {
    this.items.delete(id);
    this.removed.add(id);
    this.tell(id);
  }

  get(id: string): Item | undefined {
    return this.items.get(id);
  }

  /** Whether what is known of it lacks nothing that it has. Lists may have brought only a part. */
  isWhole(id: string): boolean {
    return this.whole.has(id);
  }

  /** The ids of all that are known. */
  get ids(): Iterable<string> {
    return this.items.keys();
  }

  /** Those of all that are known to which a condition applies. */
  filter(applies: (item: Item) => boolean): readonly Item[] {
    return [...this.items.values()].filter(applies);
  }

  /** The newest version of an item, or nothing once it was removed. */
  latest<Known extends Identified = Item>(item: Known): Item | Known | undefined {
    return this.removed.has(item.id) ? undefined : (this.get(item.id) ?? item);
  }

  watch(id: string, notify: () => void): () => void {
    const watchers = this.watchers.get(id) ?? new Set();
    this.watchers.set(id, watchers.add(notify));
    return () => {
      watchers.delete(notify);
      if (watchers.size === 0) this.watchers.delete(id);
    };
  }

  private upToDate(known: Partial<Item> | undefined, sent: Item, gone?: readonly (keyof Item)[]): Item {
    return known && this.shortForm ? upToDate(known as Item, sent, this.shortForm.holds, gone) : sent;
  }

  private hold(id: string, change: (older: Item) => Item): void {
    const held = this.held.get(id) ?? new Set();
    this.held.set(id, held.add(change));
    void answersUnderWay().then(() => {
      held.delete(change);
      if (held.size === 0 && this.held.get(id) === held) this.held.delete(id);
    });
  }

  private put(item: Item): void {
    if (this.removed.has(item.id)) return;
    let newest = item;
    for (const change of this.held.get(item.id) ?? []) newest = change(newest);
    this.items.set(item.id, newest);
    this.tell(item.id);
  }

  private tell(id: string): void {
    for (const notify of this.watchers.get(id) ?? []) notify();
  }
}

const isSameRecord = (one: unknown, other: unknown): boolean => {
  const [id, otherId] = [one, other].map((record) => (record as Partial<Identified> | null | undefined)?.id);
  return id != null && id === otherId;
};

/** What is known with what was sent since, or the same object when that is nothing new. */
function upToDate<Item extends object>(
  known: Item,
  sent: Partial<Item>,
  holds: readonly (keyof Item)[] = [],
  gone: readonly (keyof Item)[] = [],
): Item {
  const news: Partial<Item> = {};
  for (const key of gone) if (sent[key] == null && known[key] != null) news[key] = sent[key];
  for (const key of Object.keys(sent) as (keyof Item)[]) {
    const before = known[key];
    if (sent[key] == null || sent[key] === before) continue;
    const value = holds.includes(key) ? heldUpToDate(before, sent[key]) : sent[key];
    if (value !== before && !isSameData(value, before)) news[key] = value as Item[keyof Item];
  }
  return Object.keys(news).length > 0 ? { ...known, ...news } : known;
}

/** The same for another record that it holds, or for several. */
function heldUpToDate(known: unknown, sent: unknown): unknown {
  if (Array.isArray(known) && Array.isArray(sent)) {
    return sent.map((item: unknown) =>
      heldUpToDate(
        known.find((each) => isSameRecord(each, item)),
        item,
      ),
    );
  }
  if (!known || Array.isArray(known)) return sent;
  const newest = upToDate(known, sent as object);
  return newest === known || isSameRecord(known, sent) ? newest : sent;
}

/** The newest version of each that a record holds, without those that were removed. */
export function useRecords<Item extends Identified, Known extends Identified = Item>(
  records: Records<Item>,
  items: readonly Known[],
): readonly (Item | Known)[] {
  const [watch, read] = useMemo(() => {
    let newest: readonly (Item | Known)[] = items;
    return [
      (notify: () => void) => {
        const stops = items.map(({ id }) => records.watch(id, notify));
        return () => {
          for (const stop of stops) stop();
        };
      },
      () => {
        const now = items.flatMap((item) => records.latest(item) ?? []);
        const isSame = now.length === newest.length && now.every((item, index) => item === newest[index]);
        return isSame ? newest : (newest = now);
      },
    ] as const;
  }, [records, items]);
  return useSyncExternalStore(watch, read);
}

/** The newest version of what a list or a request gave, if only in a shorter form; nothing once it was removed. */
export function useRecord<Item extends Identified, Known extends Identified = Item>(
  records: Records<Item>,
  item: Known | null | undefined,
): Item | Known | undefined {
  const id = item?.id ?? "";
  return useSyncExternalStore(
    useCallback((notify) => records.watch(id, notify), [records, id]),
    () => (item ? records.latest(item) : undefined),
  );
}
