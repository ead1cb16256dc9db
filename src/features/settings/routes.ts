import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openEditPersonalInfo = comingPage("/edit_personal_info_screen");
export const openUserSettings = page("/user_settings", () => import("./UserSettingsScreen.tsx"));
export const openSavedActivity = comingPage("/saved_activity");
export const openBlockList = comingPage("/block_list_screen");
export const openApplication = comingPage("/application_screen");
export const openHelp = comingPage("/help");
