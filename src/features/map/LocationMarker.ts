import { positionOf, type Position } from "../../core/records/Position.ts";
import { campaigns } from "../campaign/campaigns.ts";
import type { DonateTargetNullable } from "../campaign/records.ts";
import type { MarkerType } from "../situation/enumerations.ts";
import type { Situation } from "../situation/records.ts";
import type { Place } from "./Place.ts";

/** What can stand on the map: a campaign, somebody in need, or an address alone. */
export interface LocationMarker {
  readonly markerType: MarkerType;
  readonly markerTitle: string;
  readonly address?: string | null | undefined;
  /** Of some only the address is known. */
  readonly position?: Position | undefined;
  /** What it is. */
  readonly campaign?: DonateTargetNullable;
  readonly situation?: Situation;
  readonly place?: Place;
}

export const campaignMarker = (campaign: DonateTargetNullable): LocationMarker => ({
  markerType: campaign.filterCode ?? "ANOTHER",
  markerTitle: campaign.name ?? "",
  address: campaign.address,
  position: positionOf(campaign),
  campaign,
});

/** The same for what the server just sent, which may be newer than what is known of them. */
export function campaignMarkers(found: readonly DonateTargetNullable[]): LocationMarker[] {
  campaigns.keepNamed(found);
  return found.map(campaignMarker);
}

export const situationMarker = (situation: Situation): LocationMarker => ({
  markerType: situation.filterCode ?? "ANOTHER",
  markerTitle: situation.humanityName ?? "",
  address: situation.address,
  position: positionOf(situation),
  situation,
});

export const placeMarker = (place: Place): LocationMarker => ({
  markerType: "ADDRESS",
  markerTitle: place.label,
  position: place.position,
  place,
});
