import { page } from "../../core/navigation/page.tsx";

/** A page of the partner's shop whose address is known. */
export const openWebViewS2s = page<{ url: string; title: string }>(
  "/web_view_s2s",
  () => import("./WebViewS2sScreen.tsx"),
);
/** A page of the partner's for which the server first has to sign the user in. */
export const openAtWebview = page("/at-webview-sc", () => import("./AtWebviewScreen.tsx"));
/** One order, and what it has earned. */
export const openInfoCart = page("/info_cart_screen", () => import("./InfoCartScreen.tsx"));
