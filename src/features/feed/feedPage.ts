import * as z from "zod/mini";
import { decode, type Schema } from "../../core/decode.ts";
import { ListFeedPageNumber } from "./records.ts";

/**
 * A page of a feed that pages by number. One that isn't full is the last, whatever the server says of a next one; that
 * is known before items that don't decode are dropped.
 */
export const feedPage = (pageNumber: number, pageSize: number): Schema<ListFeedPageNumber> =>
  z.pipe(
    z.looseObject({ list: z.array(z.unknown()) }),
    z.transform((page) => ({
      ...decode(ListFeedPageNumber, page),
      nextPageNumber: page.list.length >= pageSize ? pageNumber + 1 : null,
    })),
  );
