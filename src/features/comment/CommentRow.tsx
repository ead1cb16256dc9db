import type { ReactNode } from "react";
import { useRecord, useRecords } from "../../core/state/Records.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import type { Side } from "../../widgets/lists/ListEdge.tsx";
import { CommentLine } from "./cards/CommentLine.tsx";
import { SingleComment } from "./cards/SingleComment.tsx";
import type { CommentComposer } from "./CommentComposer.ts";
import { showCommentMenu } from "./commentMenu.ts";
import { comments } from "./comments.ts";
import { loadingOf, type CommentThread } from "./CommentThread.ts";
import { likeComment } from "./likeComment.ts";
import { MoreLink } from "./MoreLink.tsx";
import type { Comment } from "./records.ts";

interface Props {
  readonly comment: Comment;
  readonly thread: CommentThread;
  readonly composer: CommentComposer;
  /** Guests only read. */
  readonly canWrite: boolean;
  /** Brings the keyboard up. */
  readonly onWrite: () => void;
}

const NOBODY: readonly Comment[] = [];

/** The replies to a comment that are there, between the ways to others. */
function Replies({ comment, canWrite, ...host }: Props): ReactNode {
  const { thread } = host;
  const replies = useRecords(comments, comment.replies ?? NOBODY);
  const loading = useViewState(thread, (state) => state.loadingReplies);
  const link = (side: Side, count: number | null | undefined) => {
    const isLoading = loading.includes(loadingOf(side, comment));
    return count ? (
      <MoreLink
        key={`${side} ${isLoading}`} // drawn anew, it leaves the focus to the first of those that come before it
        side={side}
        count={count}
        isLoading={isLoading}
        onTap={() => void thread.loadReplies(side, comment)}
      />
    ) : undefined;
  };
  return (
    <>
      {link("earlier", comment.repliesCountBack)}
      {replies.map((reply) => (
        <CommentLine
          key={reply.id}
          comment={reply}
          avatarSize={28}
          answered={comment.createdUser.fullname}
          {...(canWrite && {
            onMenu: () => showCommentMenu(host, reply, comment),
            onLike: (liked) => void likeComment(reply, liked, thread.whenGone(reply)),
          })}
        />
      ))}
      {link("more", comment.repliesCountNext)}
    </>
  );
}

/** A comment of a thread, with its replies and all that can be done with it. */
export function CommentRow(props: Props): ReactNode {
  const { comment: listed, canWrite, ...host } = props;
  const comment = useRecord(comments, listed);
  const isReplied = useViewState(host.composer, ({ replied }) => replied?.id === listed.id);
  if (!comment) return null;
  const reply = () => {
    host.composer.reply(comment);
    host.onWrite();
  };
  return (
    <SingleComment
      comment={comment}
      isHighlight={isReplied}
      {...(canWrite && {
        onMenu: () => showCommentMenu(host, comment),
        onLike: (liked) => void likeComment(comment, liked, host.thread.whenGone(comment)),
        onReply: reply,
      })}
    >
      {comment.replies && comment.replies.length > 0 && <Replies {...props} comment={comment} />}
    </SingleComment>
  );
}
