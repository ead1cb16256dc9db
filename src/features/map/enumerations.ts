/** How one gets to a situation. */
export type SituationVehicle = "car" | "bike" | "foot";

/** What the map shows: campaigns or situations. */
export type MapType = "DONATE_TARGET" | "CIRCUMSTANCE";

export const mapTypeHintSearch: Record<MapType, string> = {
  DONATE_TARGET: "map.hint-text-search-",
  CIRCUMSTANCE: "map.hint-text-search-situation",
};
