import * as z from "zod/mini";
import { decode, listOf, orElse, type Schema } from "./decode.ts";
import type { Page } from "./PagedList.ts";

/**
 * The answer to a request that pages by number. A page that isn't full is the last, which is known before items that
 * don't decode are dropped.
 */
export const numberedPage = <Item>(
  item: Schema<Item>,
  pageNumber: number,
  pageSize: number,
): Schema<Page<Item, number>> =>
  z.pipe(
    z.object({ list: orElse(z.array(z.unknown()), []) }),
    z.transform(({ list }) => ({
      items: decode(listOf(item), list),
      next: list.length >= pageSize ? pageNumber + 1 : null,
    })),
  );
