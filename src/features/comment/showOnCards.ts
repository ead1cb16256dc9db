import { campaigns } from "../campaign/campaigns.ts";
import { events } from "../event/events.ts";
import { posts } from "../feed/posts.ts";
import { milestones } from "../journey/milestones.ts";
import { situations } from "../situation/situations.ts";
import type { Comment } from "./records.ts";
import type { ThreadOwner } from "./routes.ts";

type Newest = readonly Comment[];

/** Events show two, everything else one. */
const SHOWN = 2;

/** Tells whatever shows an owner of comments how many there are, and which are the newest. */
export function showOnCards({ type, id }: ThreadOwner, total: number, change: (shown: Newest) => Newest): void {
  const newest = (...shown: readonly (Comment | null | undefined)[]) =>
    change(shown.filter((comment) => comment != null)).slice(0, SHOWN);
  const withLast = ({ lastComment }: { readonly lastComment?: Comment | null | undefined }) => ({
    lastComment: newest(lastComment)[0] ?? null,
    nbComment: total,
  });
  switch (type) {
    case "POST":
      return posts.change(id, withLast);
    case "TARGET":
      return campaigns.change(id, withLast);
    case "MILESTONE":
      return milestones.change(id, withLast);
    case "EVENT":
      return events.change(id, ({ lastComment, lastComments }) => {
        const shown = newest(...(lastComments?.length ? lastComments : [lastComment]));
        return { lastComment: shown[0] ?? null, lastComments: [...shown], nbComment: total };
      });
    case "SITUATION":
      return situations.change(id, ({ comment }) => ({ comment: newest(comment)[0] ?? null, countComment: total }));
  }
}
