import { statusOf, type Campaign } from "./data/campaigns.ts";
import type { Post } from "./data/posts.ts";
import type { Person } from "./people.ts";
import { reader, sees, type Reader } from "./reader.ts";
import { refuse, user, type Call } from "./server.ts";
import type { World } from "./world.ts";

/** What people make and others react to, by the word that stands in its paths. */
export interface Things {
  post: Post;
  "donate-target": Campaign;
}
export type Kind = keyof Things;

const SHELVES: { [Each in Kind]: (world: World) => Things[Each][] } = {
  post: (world) => world.posts,
  "donate-target": (world) => world.campaigns,
};

export const KINDS = Object.keys(SHELVES) as Kind[];

/** What isn't finished yet is only for who works on it. */
const isDraft = (thing: Things[Kind]) => "state" in thing && statusOf(thing) === "DRAFT";

/** Whether somebody may open a thing at all. */
export function canOpen(who: Reader, thing: Things[Kind]): boolean {
  return !thing.deleted && sees(who, thing.owner) && (!isDraft(thing) || thing.owner === who.viewer);
}

/** What of a kind somebody may open. */
export function shown<Each extends Kind>(who: Reader, kind: Each): Things[Each][] {
  return SHELVES[kind](who.world).filter((thing) => canOpen(who, thing));
}

/** The thing that the path names. */
export function named<Each extends Kind>(call: Call, kind: Each, id = call.req.param("id")): Things[Each] {
  const thing = SHELVES[kind](call.var.world).find((each) => each.id === id);
  return thing && canOpen(reader(call), thing) ? thing : refuse(`invalid-${kind}-id`);
}

/** The same, for whoever wants to change it. */
export function owned<Each extends Kind>(call: Call, kind: Each): Things[Each] {
  const me: Person = user(call);
  const thing = named(call, kind);
  return thing.owner === me ? thing : refuse("permission-denied");
}
