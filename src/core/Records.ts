import { useCallback, useSyncExternalStore } from "react";
import { whenSessionChanges } from "./session.ts";

/**
 * The newest version of each record by id, for everything that shows it. Lists keep what the server sent and draw
 * `useRecord(records, item)`, so a change made anywhere shows everywhere.
 */
export class Records<Item extends { readonly id: string }> {
  private readonly items = new Map<string, Item>();
  private readonly removed = new Set<string>();
  private readonly watchers = new Map<string, Set<() => void>>();

  constructor() {
    whenSessionChanges(() => {
      this.items.clear();
      this.removed.clear();
    });
  }

  /** Takes what the server just sent. */
  keep(items: readonly Item[]): void {
    for (const item of items) {
      this.removed.delete(item.id);
      this.items.set(item.id, item);
      this.tell(item.id);
    }
  }

  change(id: string, changes: Partial<Item> | ((item: Item) => Partial<Item>)): void {
    const item = this.items.get(id);
    if (!item) return;
    this.items.set(id, { ...item, ...(typeof changes === "function" ? changes(item) : changes) });
    this.tell(id);
  }

  remove(id: string): void {
    this.items.delete(id);
    this.removed.add(id);
    this.tell(id);
  }

  get(id: string): Item | undefined {
    return this.items.get(id);
  }

  /** The newest version of an item, or nothing once it was removed. */
  latest(item: Item): Item | undefined {
    return this.removed.has(item.id) ? undefined : (this.items.get(item.id) ?? item);
  }

  watch(id: string, notify: () => void): () => void {
    const watchers = this.watchers.get(id) ?? new Set();
    this.watchers.set(id, watchers.add(notify));
    return () => {
      watchers.delete(notify);
      if (watchers.size === 0) this.watchers.delete(id);
    };
  }

  private tell(id: string): void {
    for (const notify of this.watchers.get(id) ?? []) notify();
  }
}

export function useRecord<Item extends { readonly id: string }>(records: Records<Item>, item: Item): Item | undefined {
  const { id } = item;
  return useSyncExternalStore(
    useCallback((notify) => records.watch(id, notify), [records, id]),
    () => records.latest(item),
  );
}
