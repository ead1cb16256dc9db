import { Loaded } from "../../core/Loaded.ts";
import { leaveAllFeeds, ownerOf, recordsOf, type FeedKind, type FeedObject } from "./feedObjects.ts";
import { learnFollows } from "../profile/follows.ts";
import { isGone } from "./gone.ts";

/**
 * Something that has a page of its own. It starts as any list has brought it; draw the newest version of its value. Once
 * the server no longer has it, it leaves every list.
 */
export function loadedObject<Kind extends FeedKind>(
  kind: Kind,
  id: string,
  read: (id: string) => Promise<FeedObject<Kind>["record"]>,
): Loaded<FeedObject<Kind>["record"]> {
  const records = recordsOf(kind);
  return new Loaded(
    async () => {
      try {
        const record = await read(id);
        records.keepWhole(record);
        learnFollows([ownerOf({ kind, record } as FeedObject)]);
        return record;
      } catch (failure) {
        if (isGone(kind, failure)) leaveAllFeeds(kind, id);
        throw failure;
      }
    },
    records.get(id) as FeedObject<Kind>["record"] | undefined,
  );
}
