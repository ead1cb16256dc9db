import { page } from "../../core/navigation/page.tsx";

export const openMenuScreen = page("/menu_screen", () => import("./MenuScreen.tsx"));
/** What a list of people opens in the place of a blocked user's page. */
export const openBlockedAccount = page("/blocked_account", () => import("./BlockedAccountScreen.tsx"));
/** The same elsewhere. Where somebody has just been blocked, little may be left to go back to. */
export const openAccountBlock = page("/account_block_screen", () => import("./AccountBlockScreen.tsx"));
