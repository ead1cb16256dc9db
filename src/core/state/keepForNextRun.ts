import type { Preference } from "../preferences.ts";
import type { PagedList, PagedState } from "./PagedList.ts";

/**
 * Lets a list begin with what it showed in the last run, until the server answers, and keeps so many of its first items
 * for the next one.
 */
export function keepForNextRun<Item, Cursor>(
  list: PagedList<Item, Cursor>,
  kept: Preference<Item[]>,
  most: number,
): void {
  const last = kept.get();
  if (last?.length) list.show(last);

  const firstOf = ({ items }: PagedState<Item>) => items?.slice(0, most) ?? [];
  list.store.subscribe((state, before) => {
    const [now, then] = [firstOf(state), firstOf(before)];
    if (now.length !== then.length || now.some((item, at) => item !== then[at])) kept.set(now);
  });
}
