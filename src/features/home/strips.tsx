import type { ReactNode } from "react";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { PopularUser } from "../profile/cards/PopularUser.tsx";
import { TopFundraising } from "../ranking/cards/TopFundraising.tsx";
import { TopTarget } from "../ranking/cards/TopTarget.tsx";
import { topFundraisersInHome } from "../ranking/topFundraisers.ts";
import { topTargetsInHome } from "../ranking/topTargets.ts";
import { TopVideo } from "../video/cards/TopVideo.tsx";
import { topVideosInHome } from "../video/topVideos.ts";

/** A row of things to push along, between the posts. */
interface Strip {
  /** So many posts stand above it; with none it ends the head of the feed. */
  readonly after: 0 | 5 | 10 | 15 | 20;
  /** Takes no room when it has nothing to show. */
  readonly strip: ReactNode;
  /** Loads what it shows, at the start and with each refresh. It minds its own failures. */
  readonly load: () => Promise<unknown>;
}

const STRIPS: readonly Strip[] = [
  { after: 0, strip: <TopTarget type="HIGHLIGHT" />, load: () => topTargetsInHome.HIGHLIGHT.read().reload() },
  { after: 5, strip: <TopTarget type="RECENTLY" />, load: () => topTargetsInHome.RECENTLY.read().reload() },
  { after: 10, strip: <TopFundraising type="ORG" />, load: () => topFundraisersInHome.ORG.read().reload() },
  { after: 15, strip: <TopVideo />, load: () => topVideosInHome.read().reload() },
  {
    after: 20,
    strip: <TopFundraising type="INDIVIDUAL" />,
    load: () => topFundraisersInHome.INDIVIDUAL.read().reload(),
  },
];

/** Loads first what is in sight, and what stands between the posts once these are there. */
export async function loadStrips(posts: Promise<unknown>): Promise<void> {
  for (const { after, load } of STRIPS) if (after === 0) void load();
  await posts;
  for (const { after, load } of STRIPS) if (after > 0) void load();
}

/** Takes no room when there are none. */
export function PopularUsers(): ReactNode {
  const users = useViewState(useViewModel(homeFeedViewModelProvider), (state) => state.listPopularUser);
  return users?.length !== 0 && <PopularUser users={users} />;
}

/** What stands after so many posts. */
export function stripsAfter(posts: number): readonly ReactNode[] {
  return STRIPS.filter(({ after }) => after === posts).map(({ strip }) => (
    <div key={posts} className="border-b-4 border-fill empty:hidden">
      {strip}
    </div>
  ));
}
