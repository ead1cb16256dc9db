import { page } from "../../core/page.tsx";

/** Gives a `ChosenPlace`, or nothing when the user goes back. */
export const openSearchAddressSituation = page(
  "search-address-situation-screen",
  () => import("./SearchAddressSituationScreen.tsx"),
);

/** The map tab. */
export const openSituationMap = page("situation-map-screen", () => import("./tab/SituationMapScreen.tsx"));

/** Campaigns around a place; all urgent ones when those are wanted, or no place is known. */
export const openCampaignAround = page("campaign-around-screen", () => import("./around/CampaignAroundScreen.tsx"));
export const openSituationAround = page("situation-around-screen", () => import("./around/SituationAroundScreen.tsx"));

/** Looks for something on the map while one types. Gives a `MapFound`, or nothing when the user goes back. */
export const openSearchDonateTargetMap = page(
  "/search-donate-target-map-sc",
  () => import("./search/SearchDonateTargetMapScreen.tsx"),
);
