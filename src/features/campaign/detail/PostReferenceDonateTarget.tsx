import type { ReactNode } from "react";
import IconEvent from "~icons/tabler/calendar-event";
import IconStar from "~icons/tabler/star";
import { t } from "../../../core/texts.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { PillButton } from "../../../widgets/buttons/PillButton.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { openListEvent } from "../../event/routes.ts";
import { isSupported } from "../../feed/cards/FeedContent.tsx";
import { HomeFeed } from "../../feed/cards/HomeFeed.tsx";
import { UnsupportedPost } from "../../feed/cards/UnsupportedPost.tsx";
import type { FeedList } from "../../feed/FeedList.ts";
import { feedObjectOf } from "../../feed/feedObjects.ts";
import type { FeedInfo } from "../../feed/records.ts";
import { openListMilestone } from "../../journey/routes.ts";
import { MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";

function RelatedPost({ data, donateTargetId }: { data: FeedInfo; donateTargetId: string }): ReactNode {
  const sent = feedObjectOf(data);
  if (!sent || !isSupported(sent)) return <UnsupportedPost />;
  return <HomeFeed data={data} donateTargetId={donateTargetId} />;
}

interface Props extends PartProps {
  readonly posts: FeedList<number>;
  readonly onRetry: () => void;
}

/** The posts, events and milestones that belong to a campaign. */
export function PostReferenceDonateTarget({ posts, onRetry, campaign }: Props): ReactNode {
  const { items, loading } = useViewState(posts, (state) => state);
  const title = t("user-page.post");
  if (!items) {
    return (
      <div className="px-4">
        <MissingSection title={title} loading={loading !== undefined} onRetry={onRetry} />
      </div>
    );
  }
  if (items.length === 0) return null;
  const theirs = { userId: campaign.owner.id, donateTargetId: campaign.id };
  return (
    <section>
      <div className="px-4 pt-4">
        <SectionHeading title={title} />
        <div className="mt-2 flex gap-2">
          <PillButton icon={<IconEvent />} text={t("user-page.event-list")} onTap={() => void openListEvent(theirs)} />
          <PillButton
            icon={<IconStar />}
            text={t("user-page.milestone-list")}
            onTap={() => void openListMilestone(theirs)}
          />
        </div>
      </div>
      <PagedRows list={posts} itemSize={520}>
        {(item) => <RelatedPost data={item} donateTargetId={campaign.id} />}
      </PagedRows>
    </section>
  );
}
