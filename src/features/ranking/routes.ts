import { page } from "../../core/navigation/page.tsx";

export const openTopDonateTarget = page("/TopDonatTargetScreen", () => import("./TopDonatTargetScreen.tsx"));
export const openTopFundraisingList = page("/top_fundraising_list", () => import("./TopFundraisingListScreen.tsx"));
