import { Loaded, LoadedForPage } from "../../core/state/Loaded.ts";
import { learnAlong, leaveAllFeeds, recordsOf, type FeedKind, type FeedObject } from "./feedObjects.ts";
import { isGone } from "./gone.ts";
import { readAlone } from "./readAlone.ts";

/** Reads one thing for everything that shows it. What the server no longer has leaves every list. */
export async function readObject<Kind extends FeedKind>(
  kind: Kind,
  id: string,
  read: (id: string) => Promise<FeedObject<Kind>["record"]> = readAlone[kind],
): Promise<FeedObject<Kind>["record"]> {
  try {
    const record = await read(id);
    recordsOf(kind).keepWhole(record);
    learnAlong([{ kind, record } as FeedObject]);
    return record;
  } catch (failure) {
    if (isGone(kind, failure)) leaveAllFeeds(kind, id);
    throw failure;
  }
}

/** Something that has a page of its own. It starts as any list has brought it; draw the newest version of its value. */
export function loadedObject<Kind extends FeedKind>(
  kind: Kind,
  id: string,
  read: (id: string) => Promise<FeedObject<Kind>["record"]> = readAlone[kind],
): Loaded<FeedObject<Kind>["record"]> {
  const known = recordsOf(kind).get(id) as FeedObject<Kind>["record"] | undefined;
  return new LoadedForPage(() => readObject(kind, id, read), known);
}

/**
 * The same for who is going to change it. What a list has brought may be old by now, and saving it would undo what has
 * changed since.
 */
export const objectToEdit = <Kind extends FeedKind>(
  kind: Kind,
  id: string,
  read: (id: string) => Promise<FeedObject<Kind>["record"]> = readAlone[kind],
): Loaded<FeedObject<Kind>["record"]> => new Loaded(() => readObject(kind, id, read));
