import { comingPage } from "../../widgets/comingPage.ts";

export const openSearchHome = comingPage("/search_home_screen");
