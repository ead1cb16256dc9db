/** What is being chosen of an address. */
export type ActionSearch = "CITY" | "DISTRICT" | "WARD";

export const actionSearchTitle: Record<ActionSearch, string> = {
  CITY: "donation.city",
  DISTRICT: "donation.district",
  WARD: "donation.ward",
};

export const actionSearchHint: Record<ActionSearch, string> = {
  CITY: "donation.hint-search-city",
  DISTRICT: "donation.hint-search-district",
  WARD: "donation.hint-search-ward",
};
