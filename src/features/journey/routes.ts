import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { CharityJourneyList, CharityJourneyModel } from "./records.ts";

export const openDetailCharity = comingPage<{ journey: CharityJourneyModel; isMe: boolean; index?: number }>(
  "/DetailCharityScreen",
);
/** A campaign's whole journey on the map. */
export const openDetailCharityJourney = comingPage<{ journeys: CharityJourneyList; isMe: boolean }>(
  "/DetailCharityJourney",
);
/** Adds a stop to a campaign's journey, and shows it afterwards if asked to. */
export const openAddCharityJourney = comingPage<{
  donateTargetId: string;
  /** No stop can be older than the campaign. */
  campaignCreatedTime: string;
  showsJourney: boolean;
}>("/add_charity_journey_screen");
/** Somebody's milestones, or only those of one of their campaigns. */
export const openListMilestone = comingPage<{ userId: string; donateTargetId?: string }>("/list_milestone_screen");
