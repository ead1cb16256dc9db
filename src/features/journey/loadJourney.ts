import { CharityJourneyClient } from "./CharityJourneyClient.ts";
import { handleSortCharity } from "./handleSortCharity.ts";
import { journeys } from "./journeys.ts";
import type { CharityJourneyList } from "./records.ts";

/** More stops than any journey has. */
const ALL = 1000;

/** The stops of a campaign's journey in their order: all, or only the first ones. */
export async function loadJourney(donateTargetId: string, pageSize = ALL): Promise<CharityJourneyList> {
  const { list: sent, count } = await CharityJourneyClient.getCharityJourney(donateTargetId, pageSize);
  const list = sent.map((stop) => ({ ...stop, donateTargetId }));
  journeys.keep(list);
  return { list: handleSortCharity(list), count };
}
