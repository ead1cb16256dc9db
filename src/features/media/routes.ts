import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";

export const openImageDetailView = page("/image_detail_view", () => import("./ImageDetailViewScreen.tsx"), {
  isClear: true,
});
/** Lets the user choose photos to upload. */
export const openMultiChoiceImage = comingPage("/multi_choice_image");
