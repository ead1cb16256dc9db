import type { ReactNode } from "react";
import IconLike from "~icons/tabler/heart";
import IconLiked from "~icons/tabler/heart-filled";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { InlineLink } from "../../../widgets/buttons/InlineLink.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import type { Comment } from "../records.ts";
import { CommentContent } from "./CommentContent.tsx";

/** What a reader can do with a comment or reply. What is missing isn't offered. */
export interface CommentActions {
  readonly onMenu?: (() => void) | undefined;
  readonly onLike?: ((liked: boolean) => void) | undefined;
  readonly onReply?: (() => void) | undefined;
}

interface Props extends CommentActions {
  readonly comment: Comment;
  readonly avatarSize: number;
  /** Whom a reply answers. Its place tells the others. */
  readonly answered?: string | null | undefined;
  readonly hideLike?: boolean | undefined;
  readonly hideTime?: boolean | undefined;
}

function LikeButton({ liked, onLike }: { liked: boolean; onLike: (liked: boolean) => void }): ReactNode {
  return (
    <button
      type="button"
      aria-label={t("post.like")}
      aria-pressed={liked}
      onClick={() => onLike(!liked)}
      className="thumb mt-1 shrink-0 self-start"
    >
      {liked ? (
        <IconLiked className="size-4 text-error motion-safe:animate-pop" />
      ) : (
        <IconLike className="size-4 text-grey" />
      )}
    </button>
  );
}

/** Somebody and what they say. A tap between its links and buttons opens the menu. */
export function CommentLine({
  comment,
  avatarSize,
  answered,
  hideLike = false,
  hideTime = false,
  onMenu,
  onLike,
  onReply,
}: Props): ReactNode {
  const { createdTime, updatedTime, likeCount, liked } = comment;
  const createdUser = useAsNow(comment.createdUser);
  const href = `${settings.web_url}/user/${encodeURIComponent(createdUser.id)}`;
  const openAuthor = () => void openUserPage({ userId: createdUser.id });
  return (
    <div className="flex gap-3">
      <button type="button" tabIndex={-1} aria-hidden onClick={openAuthor} className="shrink-0 self-start">
        <CircleUserAvatar photo={createdUser.profilePhoto} size={avatarSize} />
      </button>
      <div className="pointer-events-none relative isolate min-w-0 grow [&_a,&_button]:pointer-events-auto">
        <div>
          {answered && <span className="sr-only">{`${t("comment.reply-to")} ${answered}: `}</span>}
          <InlineLink href={href} onTap={openAuthor} className="text-body font-semibold">
            <Name verified={createdUser.verified}>{createdUser.fullname}</Name>
          </InlineLink>
          <CommentContent comment={comment} />
          <p className="text-body-small mt-1 flex flex-wrap items-center gap-x-4 text-grey">
            {!hideTime && (
              <span>
                <TimeAgo time={updatedTime ?? createdTime} />
              </span>
            )}
            {!hideLike && (
              <span>
                {formatNumber(likeCount)} {t("comment.like", likeCount)}
              </span>
            )}
            {onReply && (
              <button type="button" onClick={onReply} className="thumb font-semibold">
                {t("comment.reply")}
              </button>
            )}
          </p>
        </div>
        {onMenu && (
          <button type="button" aria-label={t("post.more")} onClick={onMenu} className="absolute inset-0 -z-1" />
        )}
      </div>
      {onLike && !hideLike && <LikeButton liked={liked ?? false} onLike={onLike} />}
    </div>
  );
}
