import * as s from "../schema.ts";
import type { Page } from "./PagedList.ts";

/** What a request sends to get a page by its number. */
interface Numbered {
  readonly pageSize: number;
  readonly pageNumber: number;
}

type Ask<Item> = (page: Numbered, answer: s.Schema<Page<Item, number>>) => Promise<Page<Item, number>>;

/** Some lists tell their whole length only as `listCount`, which is 0 where nobody has counted. */
const Sent = s.object({
  list: s.orElse(s.array(s.unknown), []),
  count: s.nullish(s.int),
  listCount: s.nullish(s.int),
});

/** Whether another page may follow is known before items that don't decode are dropped. */
const pageOf = <Item>(item: s.Schema<Item>, fewest: number, pageNumber: number): s.Schema<Page<Item, number>> =>
  s.converted(Sent, ({ list, count, listCount }) => ({
    items: s.listOf(item).read(list),
    next: list.length >= fewest ? pageNumber + 1 : null,
    total: count ?? (listCount || undefined),
  }));

/**
 * The source of a list whose pages go by number. Each row that has left moves the others up, some of them onto pages
 * that came already, which are then asked for once more. A page that isn't full is the last, unless only an empty one
 * `endsEmpty`.
 */
export const numberedPages =
  <Item>(item: s.Schema<Item>, pageSize: number, ask: Ask<Item>, { endsEmpty = false } = {}) =>
  (next = 1, left = 0): Promise<Page<Item, number>> => {
    const page = { pageSize, pageNumber: Math.max(1, next - Math.ceil(left / pageSize)) };
    return ask(page, pageOf(item, endsEmpty ? 1 : pageSize, page.pageNumber));
  };
