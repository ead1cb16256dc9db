import { comingPage } from "../../widgets/comingPage.ts";

export const openUserPage = comingPage<{ userId: string; backToMainMenu?: boolean; popUp?: boolean }>("/user_page");
export const openListOfAccountsThatLikePosts = comingPage<{ postId: string }>(
  "/screen_list_of_accounts_that_like_posts",
);
