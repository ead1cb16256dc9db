import * as s from "../../core/schema.ts";

export const situationCategories = [
  "POVERTY_ERADICATION",
  "HUNGER_ERADICATION",
  "EDUCATION",
  "CLIMATE_AND_DISASTERS",
  "ANOTHER",
] as const;
export type SituationCategory = (typeof situationCategories)[number];

/** The kind of a place on the map, which chooses its picture: a situation's category, or an address alone. */
export const MarkerType = s.oneOf([...situationCategories, "ADDRESS"]);
export type MarkerType = s.Infer<typeof MarkerType>;

/** The same as records carry it: none where the app doesn't know it. */
export const FilterCode = s.lenient(MarkerType);

/** What the categories are called, by the server and wherever people choose among them, in every language. */
export const situationCategoryName: Record<SituationCategory, string> = {
  POVERTY_ERADICATION: "Xóa nghèo",
  HUNGER_ERADICATION: "Xoá đói",
  EDUCATION: "Giáo dục",
  CLIMATE_AND_DISASTERS: "Biến đổi khí hậu & Thiên tai",
  ANOTHER: "Khác",
};

/** Whether a situation's time is over. */
export type Status = "EXPIRED" | "UNEXPIRED";

/** The lists of situations: everybody's, or the user's own. */
export type SituationMenu = "ALL" | "OWNER";

export const situationMenuTitle: Record<SituationMenu, string> = {
  ALL: "saved-activity.all",
  OWNER: "user-menu.org-created-situation",
};
