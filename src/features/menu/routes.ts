import { page } from "../../core/page.tsx";

export const openMenuScreen = page("/menu_screen", () => import("./MenuScreen.tsx"));
export const openBlockedAccount = page("/blocked_account", () => import("./BlockedAccountScreen.tsx"));
