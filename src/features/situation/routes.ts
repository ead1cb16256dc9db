import { comingPage } from "../../widgets/pages/comingPage.ts";

/** Everybody's situations; somebody's own in a second tab. */
export const openSituationMenu = comingPage<{ showTabs: boolean }>("/situation_menu_sc");
/** Reports somebody in need, or edits the situation of that id. */
export const openAddSituation = comingPage<{ situationId?: string }>("/add_situation_screen");
export const openDetailSituation = comingPage<{ situationId: string }>("detail-situation-screen");
/** All the situations that a campaign helps. */
export const openListSituationDonateTarget = comingPage<{ donateTargetId: string }>(
  "list-situation-donate-target-screen",
);
/** Lets the owner of a campaign choose whom it helps. It stores the choice itself. */
export const openSelectedListSituation = comingPage<{ donateTargetId: string }>("selected_list_situation");
/** The way to a campaign. */
export const openSituationDirection = comingPage<{ donateTargetId: string }>("/SituationDirectionScreen");
