import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { DonateTargetNullable } from "../campaign/records.ts";
import type { Situation } from "./records.ts";

export const openSituationMenu = comingPage<{ showTabs: boolean; userId: string }>("/situation_menu_sc");
export const openAddSituation = comingPage("/add_situation_screen");
export const openDetailSituation = comingPage<{ situation: Situation }>("detail-situation-screen");
/** All the situations that a campaign helps. */
export const openListSituationDonateTarget = comingPage<{ situations: readonly Situation[] }>(
  "list-situation-donate-target-screen",
);
/** Lets the owner of a campaign choose whom it helps. It stores the choice itself. */
export const openSelectedListSituation = comingPage<{ situations: readonly Situation[]; donateTargetId: string }>(
  "selected_list_situation",
);
/** The way to a campaign. */
export const openSituationDirection = comingPage<{ destination: DonateTargetNullable }>("/SituationDirectionScreen");
