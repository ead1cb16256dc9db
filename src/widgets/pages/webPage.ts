import { parseAddress } from "../../core/formats/webAddress.ts";
import { page } from "../../core/navigation/page.tsx";
import { settings } from "../../core/settings.ts";
import { t } from "../../core/texts.ts";

/**
 * Opens a page of the web inside the app. Gives back when the user has left it. Only the app's own words are a title:
 * without one, the bar names the page's site.
 */
export const openWebPage = page<{ url: string; title?: string }>("/web_view", () => import("./WebViewScreen.tsx"));

export const openTerms = () => openWebPage({ url: `${settings.web_url}/terms-embed`, title: t("user-menu.term") });

/** How links to the app's own screens are told and opened. */
export interface DeepLinks {
  canHandleDeepLink(link: string): boolean;
  handleDeepLink(link: string): unknown;
}

let deepLinks: DeepLinks = { canHandleDeepLink: () => false, handleDeepLink: () => {} };

/** The links' screens stand above this folder, so they are handed down at start-up. */
export function prepareWebPages(links: DeepLinks): void {
  deepLinks = links;
}

/** Opens the app's screen that a link leads to. False when it leads to none. */
export function followLink(link: string): boolean {
  if (!deepLinks.canHandleDeepLink(link)) return false;
  deepLinks.handleDeepLink(link);
  return true;
}

/** The same for a link that a web page's address carries in its "link". */
export function followWrappedLink(address: string): boolean {
  const link = parseAddress(address)?.searchParams.get("link");
  return !!link && followLink(link);
}
