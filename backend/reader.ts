import type { Person } from "./people.ts";
import { areApart } from "./records/person.ts";
import { visitor, type Call } from "./server.ts";
import type { World } from "./world.ts";

/** Somebody who looks at the world, which decides what they see. */
export interface Reader {
  readonly world: World;
  readonly viewer: Person | undefined;
  /** Where links to the app's pages lead. */
  readonly site: string;
}

export function reader(call: Call): Reader {
  return { world: call.var.world, viewer: visitor(call), site: new URL(call.req.url).origin };
}

/** Nothing of who is gone or blocked is shown. */
export function sees({ world, viewer }: Reader, person: Person): boolean {
  return person.status !== "deleted" && !areApart(world, viewer, person);
}
