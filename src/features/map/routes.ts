import { page } from "../../core/navigation/page.tsx";
import { t } from "../../core/texts.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import type { LocationMarker } from "./LocationMarker.ts";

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

/** A situation on a map of its own, with those around it. */
export const openDetailSituationMap = page(
  "/detail_situation_map",
  () => import("./detail/DetailSituationMapScreen.tsx"),
);

const situationDirection = page("/SituationDirectionScreen", () => import("./direction/SituationDirectionScreen.tsx"));

interface Direction {
  readonly destinationMarker: LocationMarker;
  /** Whether the search for another start offers the place where the user is. Otherwise it does when the app may know that. */
  readonly showMyLocationChoice?: boolean;
  /** Marks the destination as urgent. */
  readonly isUrgentCampaign?: boolean;
}

/** The way to a campaign, or to somebody in need. Nobody finds one where only the address is known. */
export async function openSituationDirection(direction: Direction): Promise<void> {
  const { position: destination } = direction.destinationMarker;
  if (destination) await situationDirection({ ...direction, destination });
  else showErrorMessage(t("situation.error-load-direction"));
}
