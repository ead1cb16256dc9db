import * as s from "../../core/schema.ts";
import { ListFeedPageNumber } from "./records.ts";

const AnyList = s.object({ list: s.array(s.unknown) });

/**
 * A page of a feed that pages by number. One that isn't full is the last, whatever the server says of a next one; that
 * is known before items that don't decode are dropped.
 */
export const feedPage = (pageNumber: number, pageSize: number): s.Schema<ListFeedPageNumber> =>
  s.converted(s.unknown, (page) => ({
    ...ListFeedPageNumber.read(page),
    nextPageNumber: AnyList.read(page).list.length >= pageSize ? pageNumber + 1 : null,
  }));
