import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { CommentShowTopComment } from "../../comment/cards/CommentShowTopComment.tsx";
import { PostFooter } from "../../feed/cards/PostFooter.tsx";
import { PostHeader } from "../../feed/cards/PostHeader.tsx";
import { MilestoneContent } from "../cards/MilestoneContent.tsx";
import { milestones } from "../milestones.ts";
import type { MilestoneModel } from "../records.ts";

/** One of somebody's milestones, in a list. */
export function MilestoneItem({ sent }: { readonly sent: MilestoneModel }): ReactNode {
  const milestone = useRecord(milestones, sent);
  if (!milestone) return null;
  const { id, lastComment, nbComment } = milestone;
  const object = { kind: "milestone", record: milestone } as const;
  return (
    <article className="border-b-4 border-divider">
      <div className="flex px-4 pt-6 pb-3">
        <PostHeader object={object} />
      </div>
      <MilestoneContent data={milestone} />
      <PostFooter object={object} detailMode />
      <CommentShowTopComment type="MILESTONE" id={id} comment={lastComment} totalComment={nbComment} />
    </article>
  );
}
