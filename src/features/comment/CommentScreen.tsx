import { useCallback, useEffect, useRef, useState, type ReactNode } from "react";
import commentDeleted from "../../assets/images/empty/comment_has_been_deleted.svg";
import noComment from "../../assets/images/empty/no_comment_yet.svg";
import postDeleted from "../../assets/images/empty/post_has_been_deleted.svg";
import { formatNumber } from "../../core/formats/numbers.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import type { Side } from "../../widgets/lists/ListEdge.tsx";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { RefreshArea, type RefreshAreaHandle } from "../../widgets/lists/RefreshArea.tsx";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { useGoesOnAfterLogin } from "../account/afterLogin.ts";
import { newBlock } from "../profile/follows.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { InvalidComment } from "./cards/InvalidComment.tsx";
import { CommentBar } from "./CommentBar.tsx";
import { unsent } from "./CommentComposer.ts";
import { CommentRow } from "./CommentRow.tsx";
import { CommentThread, type Around } from "./CommentThread.ts";
import { composerFor, holdUnsent } from "./composerFor.ts";
import { MoreLink } from "./MoreLink.tsx";
import { NotificationBanner } from "./NotificationBanner.tsx";
import type { Comment } from "./records.ts";
import { openCommentScreen, type ThreadOwner } from "./routes.ts";
import { useIsDeleted, whatIsGone } from "./whatIsGone.ts";

interface Props extends ThreadOwner, Around {
  /** Tells whose thing the comment is on that somebody was told of, and leads there. */
  readonly isFromNotification?: boolean;
  readonly ownerName?: string | undefined;
  /** Part of a sheet that has its own way out, and where nobody writes. */
  readonly isReadOnly?: boolean;
}

const PLACEHOLDERS = {
  thread: { imagePath: postDeleted, text: "comment-post.post-has-been-deleted" },
  comment: { imagePath: commentDeleted, text: "comment-post.comment-has-been-deleted" },
};

/** What people say about something. Who is signed in can answer. */
export default function CommentScreen({
  type,
  id,
  currentCommentId,
  parentCommentId,
  isFromNotification = false,
  ownerName,
  isReadOnly = false,
}: Props): ReactNode {
  const thread = useOwnViewModel(() => new CommentThread({ type, id }, { currentCommentId, parentCommentId }));
  const [composer] = useState(() => composerFor({ type, id }));
  useGoesOnAfterLogin(() => (unsent(composer.state) ? () => openCommentScreen({ type, id }) : undefined));
  const isWriting = useViewState(composer, (state) => unsent(state) !== undefined);
  useEffect(() => (isWriting ? holdUnsent({ type, id }, composer) : undefined), [type, id, composer, isWriting]);
  const { items, total = 0, failure, failed } = useViewState(thread.list, (state) => state);
  const { isAround, goesOn, countBack, countNext } = useViewState(thread, (state) => state);
  const canWrite = useUserLogged() !== undefined && !isReadOnly;
  const list = useRef<RefreshAreaHandle>(null);
  const field = useRef<HTMLElement>(null);

  // Wherever the user blocks somebody: on that person's page, this one lies beneath.
  useEffect(
    () =>
      newBlock.sub((userId) => {
        composer.leave(({ createdUser }) => createdUser.id === userId);
        void thread.list.reload();
      }),
    [composer, thread],
  );

  const drawComment = useCallback(
    (comment: Comment) => (
      <CommentRow
        comment={comment}
        thread={thread}
        composer={composer}
        canWrite={canWrite}
        onWrite={() => field.current?.focus()}
      />
    ),
    [thread, composer, canWrite],
  );
  const linkTo = (side: Side) => {
    if (!isAround || (side === "more" && goesOn)) return undefined;
    return side === "more" ? (
      <MoreLink side={side} count={countNext} onTap={() => void thread.list.more()} />
    ) : (
      <MoreLink side={side} count={Math.min(countBack, 20)} onTap={() => void thread.list.moreAbove()} />
    );
  };

  const isDeleted = useIsDeleted({ type, id });
  const gone = isDeleted ? "thread" : failed === "first" ? whatIsGone(failure) : undefined;
  const isMissing = failure !== undefined && !items && !gone;
  const count = gone ? 0 : total;
  const refresh = () => thread.list.reload();
  const wrong = isMissing ? errorScreenType(failure) : undefined;
  if (wrong && isReadOnly) {
    return (
      <div className="overflow-y-auto">
        <ErrorContent type={wrong} onReload={() => void refresh()} />
      </div>
    );
  }
  return (
    <ErrorScreenContainer failure={isMissing ? failure : undefined} onReload={() => void refresh()}>
      <MAppBar
        title={count > 0 ? `${formatNumber(count)} ${t("comment.comments", count)}` : t("comment.title")}
        showBack={!isReadOnly}
      />
      {isFromNotification && <NotificationBanner type={type} id={id} ownerName={ownerName} />}
      {canWrite && !gone && (
        <CommentBar thread={thread} composer={composer} focusNode={field} onNewComment={() => list.current?.toTop()} />
      )}
      {gone ? (
        <RefreshArea onRefresh={refresh} className="grow">
          <InvalidComment imagePath={PLACEHOLDERS[gone].imagePath} message={t(PLACEHOLDERS[gone].text)} />
        </RefreshArea>
      ) : (
        <PagedListView
          ref={list}
          list={thread.list}
          itemSize={88}
          linkTo={linkTo}
          empty={<InvalidComment imagePath={noComment} message={t("comment.no-comment-yet")} />}
          lastWords={<div className="h-4" />}
        >
          {drawComment}
        </PagedListView>
      )}
    </ErrorScreenContainer>
  );
}
