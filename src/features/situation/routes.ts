import { comingPage } from "../../widgets/comingPage.ts";

export const openSituationMenu = comingPage<{ showTabs: boolean; userId: string }>("/situation_menu_sc");
export const openAddSituation = comingPage("/add_situation_screen");
