import type { ReactNode } from "react";
import IconComment from "~icons/tabler/message-circle-plus";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import type { Comment } from "../../comment/records.ts";
import { openCommentScreen } from "../../comment/routes.ts";
import type { Situation } from "../records.ts";

function LastComment({ comment }: { comment: Comment }): ReactNode {
  const { createdUser, comment: text, photo } = comment;
  return (
    <div className="mt-2 flex gap-2">
      <CircleUserAvatar photo={createdUser.profilePhoto} size={32} />
      <div className="min-w-0 rounded-2xl bg-fill px-3 py-2 text-13 text-ink">
        <Name verified={createdUser.verified} className="font-semibold">
          {createdUser.fullname}
        </Name>
        <p className="line-clamp-4 wrap-anywhere">{text || (photo && t("post.image"))}</p>
      </div>
    </div>
  );
}

/** The newest comment on a situation, and the way to all of them. */
export function SituationComments({ situation }: { situation: Situation }): ReactNode {
  const { id, comment, countComment } = situation;
  const open = () => void openCommentScreen({ id, type: "SITUATION" });
  return (
    <section className="border-t-4 border-divider px-4 pt-3 pb-4">
      <SectionHeading title={t("comment.title")} count={countComment} />
      {comment && countComment > 0 ? (
        <>
          <LastComment comment={comment} />
          <button type="button" onClick={open} className="mt-2 min-h-10 w-full text-14 text-link">
            {t("comment.see-and-comment")}
          </button>
        </>
      ) : (
        <button type="button" onClick={open} className="flex w-full flex-col items-center gap-2 py-4 text-14 text-link">
          <IconComment className="size-12 text-hint" />
          {t("comment.add-comment")}
        </button>
      )}
    </section>
  );
}
