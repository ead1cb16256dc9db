/** How one gets to a situation. */
export type SituationVehicle = "car" | "bike" | "foot";

/** What the map shows: campaigns or situations. */
export type MapType = "DONATE_TARGET" | "CIRCUMSTANCE";

export const mapTypeHintSearch: Record<MapType, string> = {
  DONATE_TARGET: "map-donate-target.hint-search-dnt-in-map",
  CIRCUMSTANCE: "map-donate-target.hint-search-situation-in-map",
};
