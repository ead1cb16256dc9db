import { page } from "../../core/page.tsx";

export const openDonateTargetDetail = page("/donate_target_detail", () => import("./DonateTargetDetailsScreen.tsx"));
