import { page } from "../../core/page.tsx";

export const openLogin = page("/login", () => import("./LoginScreen.tsx"));
