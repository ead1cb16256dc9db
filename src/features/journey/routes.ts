import { comingPage } from "../../widgets/pages/comingPage.ts";

/** One stop. Its number among those of its campaign shows at once where it is known. */
export const openDetailCharity = comingPage<{ journeyId: string; index?: number }>("/DetailCharityScreen");
/** A campaign's whole journey on the map. */
export const openDetailCharityJourney = comingPage<{ donateTargetId: string }>("/DetailCharityJourney");
/** Adds a stop to a campaign's journey, and shows it afterwards if asked to. */
export const openAddCharityJourney = comingPage<{
  donateTargetId: string;
  /** No stop can be older than the campaign. */
  campaignCreatedTime: string;
  showsJourney: boolean;
}>("/add_charity_journey_screen");
/** Somebody's milestones, or only those of one of their campaigns. */
export const openListMilestone = comingPage<{ userId: string; donateTargetId?: string }>("/list_milestone_screen");
export const openMilestoneDetail = comingPage<{ milestoneId: string }>("/milestone_detail");
