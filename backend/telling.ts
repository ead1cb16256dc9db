import type { Person } from "./people.ts";
import { user, type Call } from "./server.ts";

/** Tells somebody what the signed-in user has done, once for each thing that it was done to. */
export function tellOwner(call: Call, owner: Person, data: Record<string, string>, body: string): void {
  const { world } = call.var;
  const me = user(call);
  if (owner === me) return;
  const told = Object.entries({ ...data, userId: me.id });
  const isKnown = world.noticesOf(owner).some((notice) => told.every(([key, value]) => notice.data[key] === value));
  if (!isKnown) world.notify(owner.id, { ...data, userId: me.id, title: me.fullname, body });
}
