import type { LoadPage } from "../../core/state/PagedList.ts";
import { MessageClient } from "./MessageClient.ts";
import { rooms, type MessageModel } from "./records.ts";

/** The conversations with those whose name holds a keyword, or all of them, the last written in first. */
export function roomPages(keyword: string): LoadPage<MessageModel, number> {
  const load = MessageClient.searchMessageAccount(keyword);
  return async (next, left) => {
    const page = await load(next, left);
    rooms.keep(page.items);
    return page;
  };
}
