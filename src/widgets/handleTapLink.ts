import { isOnDomain, webAddress } from "../core/formats/webAddress.ts";
import { openOutside } from "../platform/openOutside.ts";
import { followLink, openWebPage } from "./pages/webPage.ts";

/** Sites that have apps of their own, which most people use. */
const OPENED_OUTSIDE = ["facebook.com", "fb.com", "youtube.com", "youtu.be"];

/**
 * Follows a link that somebody wrote: to the app's own screen, such as a campaign's, or to a page inside the app, unless
 * its site has an app. What is no web address is left.
 */
export async function handleTapLink(url: string | null | undefined): Promise<void> {
  const address = webAddress(url);
  if (!address || followLink(address.href)) return;
  const hasApp = OPENED_OUTSIDE.some((domain) => isOnDomain(address, domain));
  if (!hasApp || !(await openOutside(address.href))) void openWebPage({ url: address.href });
}
