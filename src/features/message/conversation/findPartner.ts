import type { UserSimple } from "../../../core/users.ts";
import { MessageClient } from "../MessageClient.ts";
import { rooms } from "../records.ts";

const FULL_PAGE = 20;

/** Whom a conversation is with that is known by its room alone. */
export async function findPartner(roomId: string): Promise<UserSimple | undefined> {
  for (let page = 1; !rooms.get(roomId); page++) {
    const found = await MessageClient.searchMessageAccount("", page);
    rooms.keep(found);
    if (found.length < FULL_PAGE) break;
  }
  return rooms.get(roomId)?.user;
}
