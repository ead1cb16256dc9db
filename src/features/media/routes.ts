import { comingPage } from "../../widgets/comingPage.ts";

/** One picture over the whole screen. */
export const openImageDetailView = comingPage<{ url: string }>("/image_detail_view");
