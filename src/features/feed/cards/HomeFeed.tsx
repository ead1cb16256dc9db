import { memo, type ReactNode } from "react";
import { CommentShowTopComment } from "../../comment/cards/CommentShowTopComment.tsx";
import { isSupported, useFeedItem } from "../../things/feedObjects.ts";
import { commentTypes } from "../../things/openComments.ts";
import type { FeedInfo } from "../records.ts";
import { FeedContent } from "./FeedContent.tsx";
import { PostFooter } from "./PostFooter.tsx";
import { PostHeader } from "./PostHeader.tsx";

interface Props {
  readonly data: FeedInfo;
  /** The campaign whose own posts are listed: it then goes without saying, and so does why the post is here. */
  readonly donateTargetId?: string;
  /** Stands among the posts of its author, on their page. */
  readonly inUserPage?: boolean;
}

/** One item of a feed. It takes no room when it was deleted, or when only a later version knows its kind. */
export const HomeFeed = memo(function HomeFeed({ data, donateTargetId, inUserPage = false }: Props): ReactNode {
  const object = useFeedItem(data);
  if (!object || !isSupported(object)) return null;
  const { kind, record } = object;
  const isHome = donateTargetId === undefined && !inUserPage;
  return (
    <article className="border-b border-divider">
      <div className="flex px-4 pt-4 pb-3">
        <PostHeader
          object={object}
          isSuggested={isHome && data.type === "POST_SUGGESTING"}
          donateTargetOnGoing={isHome && (data.donateTargetOnGoing ?? false)}
          hideDonateTarget={donateTargetId !== undefined}
        />
      </div>
      <FeedContent object={object} place={isHome ? "home" : "list"} />
      <PostFooter object={object} detailMode={!isHome} inUserPage={inUserPage} />
      {kind !== "journey" && (
        <CommentShowTopComment
          type={commentTypes[kind]}
          id={record.id}
          comment={record.lastComment}
          totalComment={record.nbComment}
        />
      )}
    </article>
  );
});
