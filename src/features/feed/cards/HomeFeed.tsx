import { memo, type ReactNode } from "react";
import { CommentShowTopComment } from "../../comment/cards/CommentShowTopComment.tsx";
import { commentTypes } from "../comments.ts";
import { useFeedItem } from "../feedObjects.ts";
import type { FeedInfo } from "../records.ts";
import { FeedContent, isSupported } from "./FeedContent.tsx";
import { PostFooter } from "./PostFooter.tsx";
import { PostHeader } from "./PostHeader.tsx";

/** One item of the home feed. It takes no room when it was deleted, or when only a later version knows its kind. */
export const HomeFeed = memo(function HomeFeed({ data }: { data: FeedInfo }): ReactNode {
  const object = useFeedItem(data);
  if (!object || !isSupported(object)) return null;
  const { kind, record } = object;
  return (
    <article className="border-b border-divider">
      <div className="flex px-4 pt-4 pb-3">
        <PostHeader
          object={object}
          isSuggested={data.type === "POST_SUGGESTING"}
          donateTargetOnGoing={data.donateTargetOnGoing ?? false}
        />
      </div>
      <FeedContent object={object} place="home" />
      <PostFooter object={object} />
      {kind !== "journey" && (
        <CommentShowTopComment
          type={commentTypes[kind]}
          id={record.id ?? ""}
          comment={record.lastComment}
          totalComment={record.nbComment}
        />
      )}
    </article>
  );
});
