import { page } from "../../core/navigation/page.tsx";

/** Everybody's situations; somebody's own in a second tab. */
export const openSituationMenu = page("/situation_menu_sc", () => import("./SituationMenuScreen.tsx"));
export const openFilterListSituation = page(
  "filter-list-situation-map-screen",
  () => import("./FilterListSituationMapScreen.tsx"),
);
export const openResultFilterListSituation = page(
  "result-filter-list-situation",
  () => import("./ResultFilterListSituationScreen.tsx"),
);
/** The same in few words, each leading to its own map. */
export const openResultFilterListSituationMap = page(
  "result-filter-list-situation",
  () => import("./ResultFilterListSituationMapScreen.tsx"),
);
/** What the signed-in user has reported, as a filter finds it. */
export const openListCreatedSituationByUser = page(
  "/list-created-situation-by-user",
  () => import("./ListCreatedSituationByUserScreen.tsx"),
);
/** Reports somebody in need, or edits the situation of that id. */
export const openAddSituation = page("/add_situation_screen", () => import("./editor/AddSituationScreen.tsx"));
export const openDetailSituation = page("detail-situation-screen", () => import("./detail/DetailSituationScreen.tsx"));
/** All the campaigns that help somebody. */
export const openSituationFundraisingTarget = page(
  "/SituationFundraisingTarget",
  () => import("./detail/SituationFundraisingTarget.tsx"),
);
/** All the situations that a campaign or a spending helps. */
export const openListSituationDonateTarget = page(
  "list-situation-donate-target-screen",
  () => import("./ListSituationDonateTargetScreen.tsx"),
);
/**
 * Lets somebody choose whom their campaign helps: of an existing one it stores the choice itself, else it gives the
 * chosen situations, or nothing when the user just goes back.
 */
export const openSelectedListSituation = page(
  "selected_list_situation",
  () => import("./choosing/SelectedListSituationScreen.tsx"),
);
