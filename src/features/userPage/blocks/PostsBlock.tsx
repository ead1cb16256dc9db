import type { ReactNode } from "react";
import IconPhoto from "~icons/tabler/photo";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PillButton } from "../../../widgets/buttons/PillButton.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { PostsUnderWay } from "../../composer/cards/PostsUnderWay.tsx";
import { EventAndMilestoneButtons } from "../../feed/cards/EventAndMilestoneButtons.tsx";
import { ListedPost } from "../../feed/cards/ListedPost.tsx";
import type { FeedInfo } from "../../feed/records.ts";
import { openUserPageShowAllMedia } from "../routes.ts";
import type { BlockProps } from "./blocks.ts";

/** How high a post with a photo and few words is. */
const POST_HEIGHT = 480;

const drawPost = (item: FeedInfo) => <ListedPost data={item} inUserPage />;

/** What somebody has posted, under the ways to their photos, events and milestones. */
export function PostsBlock({ model, profile, isMyPage }: BlockProps): ReactNode {
  const { items, loading, failure, ended } = useViewState(model.posts, (state) => state);
  const title = t("user-page.post");
  if (!items) {
    return (
      <MissingSection
        title={title}
        className="px-4"
        loading={loading !== undefined}
        failure={failure}
        onRetry={() => void model.posts.retry()}
      />
    );
  }
  const underWay = isMyPage && <PostsUnderWay />;
  if (items.length === 0 && ended) return underWay;
  const theirs = { userId: profile.id };
  return (
    <section>
      <div className="px-4">
        <SectionHeading title={title} />
        <div className="flex flex-wrap gap-2">
          {isMyPage && (
            <PillButton
              icon={<IconPhoto />}
              text={t("user-page.photo")}
              onTap={() => void openUserPageShowAllMedia(theirs)}
            />
          )}
          <EventAndMilestoneButtons {...theirs} />
        </div>
      </div>
      {underWay}
      <PagedRows list={model.posts} itemSize={POST_HEIGHT}>
        {drawPost}
      </PagedRows>
    </section>
  );
}
