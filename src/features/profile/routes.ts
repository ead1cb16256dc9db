import { page } from "../../core/navigation/page.tsx";

export const openFollowList = page("/follow_list_screen", () => import("./people/FollowListScreen.tsx"));
export const openSearchFollowList = page(
  "/search_follow_list_screen",
  () => import("./people/SearchFollowListScreen.tsx"),
);
export const openInterestedUser = page("/interested_user_screen", () => import("./people/InterestedUserScreen.tsx"));
export const openAllPopularUser = page("/all_popular_user", () => import("./people/AllPopularUser.tsx"));
/** Who the signed-in user is. */
export const openEditPersonalInfo = page(
  "/edit_personal_info_screen",
  () => import("./editing/EditPersonalInfoScreen.tsx"),
);
/** What their page says about them. */
export const openUpdateProfile = page("/update_profile_screen", () => import("./editing/UpdateProfileScreen.tsx"));
