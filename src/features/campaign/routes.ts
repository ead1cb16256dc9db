import { comingPage } from "../../widgets/comingPage.ts";

export const openDonateTargetDetail = comingPage<{ donateTargetId: string; ownerId?: string; popUp?: boolean }>(
  "/donate_target_detail",
);
