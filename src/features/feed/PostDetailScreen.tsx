import { useEffect, type ReactNode } from "react";
import { useRecord } from "../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { BackButton } from "../../widgets/bars/BackButton.tsx";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../widgets/pages/refreshPage.ts";
import { useLeaveDeleted } from "../../widgets/pages/useLeaveDeleted.ts";
import { useBlocked } from "../profile/follows.ts";
import { isSupported } from "../things/feedObjects.ts";
import { FeedContent } from "./cards/FeedContent.tsx";
import { PostFooter } from "./cards/PostFooter.tsx";
import { PostHeader } from "./cards/PostHeader.tsx";
import { postDetailProvider } from "./postDetail.ts";
import { posts } from "./posts.ts";
import type { PostInfo } from "./records.ts";

function Content({ post, onReload }: { post: PostInfo; onReload: () => Promise<void> }): ReactNode {
  const object = { kind: "post", record: post } as const;
  return (
    <RefreshArea onRefresh={onReload} className="grow pt-safe pb-safe">
      <div>
        <div className="flex pt-2 pr-4 pb-3">
          <div className="flex h-10 w-14 shrink-0 items-center justify-center">
            <BackButton />
          </div>
          <PostHeader object={object} isTitle />
        </div>
        {isSupported(object) ? (
          <FeedContent object={object} place="detail" />
        ) : (
          <p className="text-headline-medium flex h-75 items-center justify-center px-8 text-center">
            {t("post.not-supported")}
          </p>
        )}
        <PostFooter object={object} detailMode />
      </div>
    </RefreshArea>
  );
}

/** One post on a page of its own. */
export default function PostDetailScreen({ postId }: { readonly postId: string }): ReactNode {
  const model = useViewModel(postDetailProvider(postId));
  const { value, failure } = useViewState(model, (state) => state);
  const post = useRecord(posts, value);
  const isBlocked = useBlocked(post?.owner.id);
  useEffect(() => void model.load(), [model]);

  useLeaveDeleted(value !== undefined && post === undefined);

  // Lists may leave out some of what it says.
  const shown = posts.isWhole(postId) ? (post ?? value) : undefined;
  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={shown !== undefined}
      isGone={isBlocked}
      onReload={() => void model.load()}
    >
      {shown ? (
        <Content post={shown} onReload={() => refreshPage(() => model.load(), model)} />
      ) : (
        <>
          <MAppBar />
          <LoadingIndicator />
        </>
      )}
    </ErrorScreenContainer>
  );
}
