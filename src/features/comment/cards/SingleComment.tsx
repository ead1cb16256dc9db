import type { ReactNode } from "react";
import type { Comment } from "../records.ts";
import { CommentLine, type CommentActions } from "./CommentLine.tsx";

interface Props extends CommentActions {
  readonly comment: Comment;
  /** It is being answered. */
  readonly isHighlight?: boolean;
  readonly hideLike?: boolean;
  readonly hideTime?: boolean;
  /** What people replied to it. */
  readonly children?: ReactNode;
}

/** A comment with its author, and its replies beneath. */
export function SingleComment({ isHighlight = false, children, ...line }: Props): ReactNode {
  return (
    <article className={`px-4 py-2.5 ${isHighlight ? "bg-peach" : ""}`}>
      <CommentLine {...line} avatarSize={36} />
      {children && <div className="mt-3 flex flex-col gap-3 pl-12">{children}</div>}
    </article>
  );
}
