import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { useBlocked } from "../../profile/follows.ts";
import type { Comment } from "../records.ts";
import { openCommentScreen, type CommentForFeedType } from "../routes.ts";
import { CommentContent } from "./CommentContent.tsx";

interface Props {
  readonly type: CommentForFeedType;
  readonly id: string;
  /** The newest one. */
  readonly comment: Comment | null | undefined;
  readonly totalComment: number | null | undefined;
}

/** The newest comment under a card, which leads to all of them. */
export function CommentShowTopComment({ type, id, comment: newest, totalComment }: Props): ReactNode {
  const isBlocked = useBlocked(newest?.createdUser.id);
  const comment = isBlocked ? undefined : newest;
  const others = (totalComment ?? 0) - 1;
  if (!comment && others < 1) return null;
  return (
    // A tap between the links, the photo and "see more" reaches the button beneath.
    <div className="pointer-events-none relative px-4 pb-3 [&_a,&_button]:pointer-events-auto">
      <button
        type="button"
        aria-label={t("home.view-comments")}
        onClick={() => void openCommentScreen({ id, type })}
        className="absolute inset-0"
      />
      <div className="relative">
        {comment && <CommentContent comment={comment} namesAuthor />}
        {others > 0 && (
          <p className="text-headline-small">
            {formatNumber(others)} {t("home.other-comment", others)}
          </p>
        )}
      </div>
    </div>
  );
}
