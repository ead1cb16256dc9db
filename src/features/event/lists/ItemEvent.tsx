import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { CommentShowTopComment } from "../../comment/cards/CommentShowTopComment.tsx";
import { PostFooter } from "../../feed/cards/PostFooter.tsx";
import { EventPost } from "../cards/EventPost.tsx";
import { events } from "../events.ts";
import type { EventModel } from "../records.ts";

interface Props {
  readonly sent: EventModel;
  /** The campaign whose events are listed: they show what people say of them. */
  readonly donateTargetId?: string | undefined;
}

/** One event of a list. */
export function ItemEvent({ sent, donateTargetId }: Props): ReactNode {
  const event = useRecord(events, sent);
  // Its owner may have given it to another campaign meanwhile.
  if (!event || (donateTargetId !== undefined && event.donateTarget?.id !== donateTargetId)) return null;
  const { id, lastComment, nbComment } = event;
  return (
    <article className="px-4 pt-4">
      <EventPost event={event} isRounded />
      {donateTargetId !== undefined && (
        <div className="-mx-4">
          <PostFooter object={{ kind: "event", record: event }} detailMode />
          <CommentShowTopComment type="EVENT" id={id} comment={lastComment} totalComment={nbComment} />
        </div>
      )}
    </article>
  );
}
