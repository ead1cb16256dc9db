import type { UserSimple } from "../../../core/records/users.ts";
import { rooms } from "../records.ts";
import { roomPages } from "../roomPages.ts";

/** Whom a conversation is with that is known by its room alone. */
export async function findPartner(roomId: string): Promise<UserSimple | undefined> {
  const load = roomPages("");
  let next: number | null | undefined = 1;
  while (next && !rooms.get(roomId)) ({ next } = await load(next, 0));
  return rooms.get(roomId)?.user;
}
