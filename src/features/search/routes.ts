import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openSearchHome = comingPage("/search_home_screen");
