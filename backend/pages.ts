import * as s from "../src/core/schema.ts";
import { query } from "./sent.ts";
import type { Call } from "./server.ts";

type Options<Item> = [defaultSize?: number, rank?: (item: Item, place: number) => number];

/**
 * One page of a list by cursor. The cursor is the rank of the last item sent, and ranks fall along the list, so that
 * what comes or goes between two pages neither repeats nor skips another item. Without ranks, places count.
 */
export function pageByCursor<Item>(
  call: Call,
  items: readonly Item[],
  ...[defaultSize = 20, rank = (_, place) => -place]: Options<Item>
) {
  const asked = query(call, { pageSize: s.optional(s.int), nextPageId: s.optional(s.number) });
  const { pageSize = defaultSize, nextPageId: cursor } = asked;
  const left = cursor === undefined ? 0 : items.map(rank).findIndex((each) => each < cursor);
  const from = left < 0 ? items.length : left;
  const end = Math.min(from + pageSize, items.length);
  const nextPageId = end < items.length ? String(rank(items[end - 1]!, end - 1)) : null;
  return { list: items.slice(from, end), nextPageId };
}

/** The same where the list also tells how long it is. */
export const countedPage = <Item>(call: Call, items: readonly Item[], ...more: Options<Item>) => ({
  ...pageByCursor(call, items, ...more),
  count: items.length,
});

const NUMBERED = { pageSize: s.optional(s.int), pageNumber: s.optional(s.int) };

/** One page of a list by its number, from 1. */
export function pageByNumber<Item>(call: Call, items: readonly Item[], defaultSize = 20) {
  const { pageSize = defaultSize, pageNumber = 1 } = query(call, NUMBERED);
  return { list: items.slice((pageNumber - 1) * pageSize, pageNumber * pageSize), count: items.length };
}
