import { page } from "../../core/navigation/page.tsx";

/** One stop. Its number among those of its campaign shows at once where it is known. */
export const openDetailCharity = page("/DetailCharityScreen", () => import("./stop/DetailCharityScreen.tsx"));
/** A campaign's whole journey on the map. */
export const openDetailCharityJourney = page(
  "/DetailCharityJourney",
  () => import("./whole/DetailCharityJourneyScreen.tsx"),
);
/** Adds a stop to a campaign's journey, or changes the one of an id. */
export const openAddCharityJourney = page(
  "/add_charity_journey_screen",
  () => import("./editor/AddCharityJourneyScreen.tsx"),
);
/** Somebody's milestones, or only those of one of their campaigns. */
export const openListMilestone = page("/list_milestone_screen", () => import("./milestone/ListMilestoneScreen.tsx"));
export const openMilestoneDetail = page("/milestone_detail", () => import("./milestone/MilestoneDetailScreen.tsx"));
