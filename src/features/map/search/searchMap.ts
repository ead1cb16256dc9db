import { logError } from "../../../core/log.ts";
import type { Position } from "../../../core/records/Position.ts";
import { myPosition } from "../../../platform/position/position.ts";
import type { MapType } from "../enumerations.ts";
import { campaignMarkers, placeMarker, situationMarker, type LocationMarker } from "../LocationMarker.ts";
import { MapClient, type MapFilter } from "../MapClient.ts";
import { TypedSearch } from "../TypedSearch.ts";
import { VnpostClient } from "../VnpostClient.ts";

/** As many rows as a search shows. Addresses fill what campaigns or people in need leave. */
const ROWS = 10;

/** What somebody chose: one of the rows, or all that their text finds. */
export interface MapFound {
  readonly marker?: LocationMarker;
  readonly key?: string;
}

async function find(
  type: MapType,
  filter: MapFilter,
  keyword: string,
  position: Position | undefined,
): Promise<readonly LocationMarker[]> {
  if (!keyword) return [];
  const search = { ...filter, keyword, position };
  const markers =
    type === "DONATE_TARGET"
      ? campaignMarkers((await MapClient.searchByDonateTarget(search, ROWS)()).items)
      : (await MapClient.searchByCircum(search, ROWS)()).items.map(situationMarker);
  if (markers.length >= ROWS || filter.isUrgent) return markers;
  try {
    const places = await VnpostClient.getPlaces(keyword);
    return [...markers, ...places.slice(0, ROWS - markers.length).map(placeMarker)];
  } catch (failure) {
    if (markers.length === 0) throw failure;
    logError("No addresses were found", failure);
    return markers;
  }
}

/** Finds what is on the map. The nearest come first where it is known, without asking, where the user is. */
export function searchMap(type: MapType, filter: MapFilter): TypedSearch<LocationMarker> {
  let position: Position | undefined;
  void myPosition().then((found) => (position = found));
  return new TypedSearch(filter.keyword ?? "", (text) => find(type, filter, text, position));
}
