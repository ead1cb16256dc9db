import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { EventAndMilestoneButtons } from "../../feed/cards/EventAndMilestoneButtons.tsx";
import { ListedPost } from "../../feed/cards/ListedPost.tsx";
import type { FeedList } from "../../feed/FeedList.ts";
import type { PartProps } from "./parts.ts";

interface Props extends PartProps {
  readonly posts: FeedList<number>;
  readonly onRetry: () => void;
}

/** The posts, events and milestones that belong to a campaign. */
export function PostReferenceDonateTarget({ posts, onRetry, campaign }: Props): ReactNode {
  const { items, loading, failure, ended } = useViewState(posts, (state) => state);
  const title = t("user-page.post");
  if (!items) {
    return (
      <div className="px-4">
        <MissingSection title={title} loading={loading !== undefined} failure={failure} onRetry={onRetry} />
      </div>
    );
  }
  if (items.length === 0 && ended) return null;
  return (
    <section>
      <div className="px-4">
        <SectionHeading title={title} />
        <div className="flex gap-2">
          <EventAndMilestoneButtons userId={campaign.owner.id} donateTargetId={campaign.id} />
        </div>
      </div>
      <PagedRows list={posts} itemSize={520}>
        {(item) => <ListedPost data={item} donateTargetId={campaign.id} />}
      </PagedRows>
    </section>
  );
}
