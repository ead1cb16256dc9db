import { page } from "../../core/navigation/page.tsx";

export const openImageDetailView = page("/image_detail_view", () => import("./ImageDetailViewScreen.tsx"), {
  isClear: true,
});
/** Lets the user cut a photo to a size, and gives it. */
export const openCropImage = page("/crop_image", () => import("./inputs/CropImageScreen.tsx"));
