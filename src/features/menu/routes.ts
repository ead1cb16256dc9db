import { page } from "../../core/navigation/page.tsx";

export const openMenuScreen = page("/menu_screen", () => import("./MenuScreen.tsx"));
