import { page } from "../../../core/navigation/page.tsx";

// The pages that follow the first. Each closes with `true` once nothing is left to create, and so do those beneath it.

export const openStory = page(
  "/create_donate_target_step_story",
  () => import("./CreateDonateTargetStepStoryScreen.tsx"),
);
export const openBankAccount = page(
  "/create_donate_target_step_bank_account",
  () => import("./CreateDonateTargetStepBankAccount.tsx"),
);
export const openConfirmation = page(
  "/create_donate_target_confirm",
  () => import("./CreateDonateTargetConfirmScreen.tsx"),
);
/** Offers the new campaign to a network. Closes by itself. */
export const openConfirmShareFacebook = page("/confirm_share_facebook", () => import("./ConfirmShareFacebook.tsx"));
