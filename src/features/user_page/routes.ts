import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openUserPage = page("/user_page", () => import("./UserPageScreen.tsx"));
/** All photos and videos of somebody. */
export const openUserPageShowAllMedia = comingPage<{ userId: string }>("/user_page_show_all_images_screen");
export const openListOfAccountsThatLikePosts = comingPage<{ postId: string }>(
  "/screen_list_of_accounts_that_like_posts",
);
