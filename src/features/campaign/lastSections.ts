import { whenSessionChanges } from "../../core/server/session.ts";
import type { CompanionList } from "../companion/records.ts";
import type { FeedInfo } from "../feed/records.ts";
import type { CharityJourneyList } from "../journey/records.ts";
import type { DistributionPaid } from "../report/records.ts";
import { leaveFeeds } from "../things/feedObjects.ts";

/** What a campaign's page has shown below its story, as far as it had come. */
interface Sections {
  readonly companions: CompanionList | undefined;
  readonly journeys: CharityJourneyList | undefined;
  readonly spendings: readonly DistributionPaid[] | null | undefined;
  readonly posts: readonly FeedInfo[] | undefined;
}

const MOST_CAMPAIGNS = 20;
const MOST_POSTS = 20;

/** By the campaign's id, whatever was read last at the end. */
const read = new Map<string, Sections>();
whenSessionChanges(() => read.clear());
// Something was deleted, or somebody blocked, while no page was open to take it out.
leaveFeeds.sub(() => read.clear());

/** Lets a campaign's page begin with what was read there last, also without a connection. */
export const lastSections = (campaignId: string): Partial<Sections> => read.get(campaignId) ?? {};

export function keepLastSections(campaignId: string, sections: Sections): void {
  read.delete(campaignId);
  read.set(campaignId, { ...sections, posts: sections.posts?.slice(0, MOST_POSTS) });
  if (read.size > MOST_CAMPAIGNS) read.delete(read.keys().next().value!);
}
