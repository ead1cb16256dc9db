import * as s from "./schema.ts";
import type { Page } from "./PagedList.ts";

/**
 * The answer to a request that pages by number. A page that isn't full is the last, which is known before items that
 * don't decode are dropped.
 */
export const numberedPage = <Item>(
  item: s.Schema<Item>,
  pageNumber: number,
  pageSize: number,
): s.Schema<Page<Item, number>> =>
  s.converted(s.object({ list: s.orElse(s.array(s.unknown), []) }), ({ list }) => ({
    items: s.listOf(item).read(list),
    next: list.length >= pageSize ? pageNumber + 1 : null,
  }));
