import type { ReactNode } from "react";
import noCommentPicture from "../../../assets/images/empty/no_comment_yet.svg";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { comments } from "../../comment/comments.ts";
import type { Comment } from "../../comment/records.ts";
import { useBlocked } from "../../profile/follows.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openComments } from "../../things/openComments.ts";
import type { EventModel } from "../records.ts";

function LastComment({ comment: { comment, photo, ...sent } }: { readonly comment: Comment }): ReactNode {
  const createdUser = useAsNow(sent.createdUser);
  const isBlocked = useBlocked(createdUser.id);
  if (isBlocked) return null;
  return (
    <li className="flex gap-3">
      <CircleUserAvatar photo={createdUser.profilePhoto} size={40} />
      <div className="min-w-0">
        <Name verified={createdUser.verified} className="text-body font-semibold">
          {createdUser.fullname}
        </Name>
        <p className="text-body line-clamp-2 wrap-anywhere">{comment || (photo && t("post.image"))}</p>
      </div>
    </li>
  );
}

const NONE: readonly Comment[] = [];

/** What was said last of an event, and the way to all of it. */
export function EventComments({ event }: { readonly event: EventModel }): ReactNode {
  const nbComment = event.nbComment ?? 0;
  const shown = useRecords(comments, event.lastComments ?? NONE);
  return (
    <section>
      <SectionHeading title={t("comment.title")} count={nbComment} />
      {shown.length === 0 && <img src={noCommentPicture} alt="" width={82} className="mx-auto my-4" />}
      <ul className="space-y-3">
        {shown.map((comment) => (
          <LastComment key={comment.id} comment={comment} />
        ))}
      </ul>
      <button
        type="button"
        onClick={() => openComments({ kind: "event", record: event })}
        className="text-title-small mt-2 min-h-10 w-full text-center"
      >
        {t(nbComment < 1 ? "comment.add-comment" : "comment.see-and-comment")}
      </button>
    </section>
  );
}
