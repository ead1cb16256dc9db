import { statusOf } from "./data/campaigns.ts";
import type { Content } from "./data/content.ts";
import type { Nationwide } from "./data/nationwide.ts";
import type { Person } from "./people.ts";
import { reader, sees, type Reader } from "./reader.ts";
import { refuse, user, type Call } from "./server.ts";

/** Where the things lie that people make and others react to, by the word that stands in their paths. */
const SHELVES = {
  post: "posts",
  "donate-target": "campaigns",
  event: "events",
  milestone: "milestones",
  journey: "stops",
  circumstance: "situations",
} as const satisfies Record<string, keyof Content>;

export type Kind = keyof typeof SHELVES;
type Thing<Each extends Kind = Kind> = Content[(typeof SHELVES)[Each]][number];

function all<Each extends Kind>(who: Reader, kind: Each): Thing<Each>[] {
  return who.world.content[SHELVES[kind]];
}

/** Where the rest of them lies that the map shows. */
const MAP = { "donate-target": "campaigns", circumstance: "situations" } as const satisfies Record<
  string,
  keyof Nationwide
>;

/** What isn't finished yet is only for who works on it. */
const isDraft = (thing: Thing) => "state" in thing && statusOf(thing) === "DRAFT";

/** Whether somebody may open a thing at all. */
function canOpen(who: Reader, thing: Thing): boolean {
  return !thing.deleted && sees(who, thing.owner) && (!isDraft(thing) || thing.owner === who.viewer);
}

/** What of a kind somebody may open. */
export function visible<Each extends Kind>(who: Reader, kind: Each): Thing<Each>[] {
  return all(who, kind).filter((thing) => canOpen(who, thing));
}

/** The same with all that only the map shows. */
export function visibleOnMap<Each extends keyof typeof MAP>(who: Reader, kind: Each): Thing<Each>[] {
  const farther: readonly Thing<Each>[] = who.world.nationwide[MAP[kind]];
  return [...all(who, kind), ...farther].filter((thing) => canOpen(who, thing));
}

function move<Item extends { readonly id: string }>(id: string, from: Item[], to: Item[]): void {
  const at = from.findIndex((each) => each.id === id);
  if (at >= 0) to.push(...from.splice(at, 1));
}

/** What only the map knew joins the others when it is first opened, since people may then change it. */
function bringHere({ world: { nationwide, content } }: Reader, id: string): void {
  move(id, nationwide.campaigns, content.campaigns);
  move(id, nationwide.situations, content.situations);
}

/** The thing that the path names, or another by its id. */
export function named<Each extends Kind>(call: Call, kind: Each, id = call.req.param("id")): Thing<Each> {
  const who = reader(call);
  const find = () => all(who, kind).find((each) => each.id === id);
  let thing = find();
  if (!thing && id && kind in MAP) {
    bringHere(who, id);
    thing = find();
  }
  return thing && canOpen(who, thing) ? thing : refuse(`invalid-${kind}-id`);
}

/** The same, for whoever wants to change it. */
export function owned<Each extends Kind>(call: Call, kind: Each, id?: string): Thing<Each> {
  const me: Person = user(call);
  const thing = named(call, kind, id);
  return thing.owner === me ? thing : refuse("permission-denied");
}
