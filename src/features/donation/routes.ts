import { comingPage } from "../../widgets/comingPage.ts";

export const openCreateDonateTarget = comingPage("/create_donate_target");
