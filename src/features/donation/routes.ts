import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { DonateResponse } from "./records.ts";

export const openCreateDonateTarget = comingPage("/create_donate_target");
export const openEditDonateTarget = comingPage<{ donateTargetId: string }>("/edit_donate_target");
export const openEditDonateTargetStory = page(
  "/edit_donate_target_story",
  () => import("./editing/EditDonateTargetStory.tsx"),
);
/** All donations to a campaign, and who gave them. */
export const openDonateTargetUserDonateList = comingPage<{ donateTargetId: string }>("/donate_target_user_donate_list");
/** Asks which of a user's campaigns to donate to. */
export const openChooseDonateTarget = comingPage<{ userId: string }>("/choose_donate_target");
/** How to pay a donation that was announced. Closes only itself. */
export const openDonateResult = comingPage<{ donation: DonateResponse }>("/donate_result");
