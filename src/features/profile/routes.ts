import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/comingPage.ts";

export const openFollowList = comingPage("/follow_list_screen");
export const openUpdateProfile = page("/update_profile_screen", () => import("./UpdateProfileScreen.tsx"));
