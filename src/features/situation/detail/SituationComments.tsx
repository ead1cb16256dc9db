import type { ReactNode } from "react";
import IconComment from "~icons/tabler/message-circle-plus";
import { t } from "../../../core/texts.ts";
import { checkRequireLogin } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { SingleComment } from "../../comment/cards/SingleComment.tsx";
import { showCommentSheet } from "../../comment/showCommentSheet.tsx";
import { useBlocked } from "../../profile/follows.ts";
import type { Situation } from "../records.ts";

/** The newest comment on a situation, and the way to all of them. */
export function SituationComments({ situation }: { situation: Situation }): ReactNode {
  const { id, comment, countComment } = situation;
  const isBlocked = useBlocked(comment?.createdUser.id);
  const open = () => showCommentSheet({ type: "SITUATION", id });
  return (
    <section className="border-t-4 border-divider px-4 pb-6">
      <SectionHeading title={t("comment.title")} count={countComment} />
      {comment && countComment ? (
        <>
          {!isBlocked && (
            <div className="-mx-4">
              <SingleComment comment={comment} hideLike hideTime />
            </div>
          )}
          <button type="button" onClick={open} className="mt-2 min-h-10 w-full text-14 text-link">
            {t("comment.see-and-comment")}
          </button>
        </>
      ) : (
        <button
          type="button"
          onClick={() => checkRequireLogin() || open()}
          className="flex w-full flex-col items-center gap-2 py-4 text-14 text-link"
        >
          <IconComment className="size-12 text-hint" />
          {t("comment.add-comment")}
        </button>
      )}
    </section>
  );
}
