import { page } from "../../core/navigation/page.tsx";

export const openUserPage = page("/user_page", () => import("./UserPageScreen.tsx"));
/** All photos and videos of somebody. */
export const openUserPageShowAllMedia = page(
  "/user_page_show_all_images_screen",
  () => import("./media/UserPageShowAllMediaScreen.tsx"),
);
/** Who likes a post. */
export const openListOfAccountsThatLikePosts = page(
  "/screen_list_of_accounts_that_like_posts",
  () => import("./likes/ScreenListOfAccountsThatLikePosts.tsx"),
);
/** What a list of people opens in the place of a blocked user's page. */
export const openBlockedAccount = page("/blocked_account", () => import("./blocked/BlockedAccountScreen.tsx"));
/** The same elsewhere. Where somebody has just been blocked, little may be left to go back to. */
export const openAccountBlock = page("/account_block_screen", () => import("./blocked/AccountBlockScreen.tsx"));
