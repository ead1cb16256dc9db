import { page } from "../../core/page.tsx";

export const openImageDetailView = page("/image_detail_view", () => import("./ImageDetailViewScreen.tsx"), {
  isClear: true,
});
