import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { useViewState } from "../../core/ViewModel.ts";
import { PagedRows } from "../../widgets/PagedRows.tsx";
import { HomeFeed } from "../feed/cards/HomeFeed.tsx";
import type { FeedList } from "../feed/FeedList.ts";
import { feedObjectOf, useFeedItem, type FeedObject } from "../feed/feedObjects.ts";
import type { FeedInfo } from "../feed/records.ts";
import { SectionFailure } from "./LoadedSection.tsx";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "./SectionHeading.tsx";

function campaignIdOf(object: FeedObject | undefined): string | undefined {
  return object && "donateTarget" in object.record ? object.record.donateTarget?.id : undefined;
}

function RelatedPost({ data }: { data: FeedInfo }): ReactNode {
  const newest = useFeedItem(data);
  // Its owner may have given it to another campaign meanwhile.
  return campaignIdOf(newest) === campaignIdOf(feedObjectOf(data)) ? <HomeFeed data={data} /> : null;
}

interface Props extends PartProps {
  readonly posts: FeedList<number>;
  readonly onRetry: () => void;
}

/** The posts, events and milestones that belong to a campaign. */
export function PostReferenceDonateTarget({ posts, onRetry }: Props): ReactNode {
  const { items, failure } = useViewState(posts, (state) => state);
  const title = t("user-page.post");
  if (!items && failure !== undefined) {
    return (
      <div className="px-4">
        <SectionFailure title={title} onRetry={onRetry} />
      </div>
    );
  }
  if (!items?.length) return null;
  return (
    <section>
      <div className="px-4 pt-4">
        <SectionHeading title={title} />
      </div>
      <PagedRows list={posts} itemSize={520}>
        {(item) => <RelatedPost data={item} />}
      </PagedRows>
    </section>
  );
}
