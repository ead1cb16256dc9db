import { page } from "../../core/page.tsx";

export const openMenuScreen = page("/menu_screen", () => import("./MenuScreen.tsx"));
export const openBlockedAccount = page("/blocked_account", () => import("./BlockedAccountScreen.tsx"));
/** The same, for somebody whom the user has just blocked: nothing of theirs is left to go back to. */
export const openAccountBlock = page("/account_block_screen", () => import("./BlockedAccountScreen.tsx"));
