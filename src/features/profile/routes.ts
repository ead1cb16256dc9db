import { comingPage } from "../../widgets/comingPage.ts";

export const openFollowList = comingPage("/follow_list_screen");
