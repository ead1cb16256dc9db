import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { CommentShowTopComment } from "../../comment/cards/CommentShowTopComment.tsx";
import { PostFooter } from "../../feed/cards/PostFooter.tsx";
import { EventPost } from "../cards/EventPost.tsx";
import { events } from "../events.ts";
import type { EventModel } from "../records.ts";

interface Props {
  readonly sent: EventModel;
  /** A campaign's events show what people say of them. */
  readonly hasFooter: boolean;
}

/** One event of a list. */
export function ItemEvent({ sent, hasFooter }: Props): ReactNode {
  const event = useRecord(events, sent);
  if (!event) return null;
  const { id, lastComment, nbComment } = event;
  return (
    <article className="px-4 pt-4">
      <EventPost event={event} isRounded />
      {hasFooter && (
        <div className="-mx-4">
          <PostFooter object={{ kind: "event", record: event }} detailMode />
          <CommentShowTopComment type="EVENT" id={id} comment={lastComment} totalComment={nbComment} />
        </div>
      )}
    </article>
  );
}
