import { getConfig } from "../core/records/ConfigViewModel.ts";
import { t } from "../core/texts.ts";
import { isOnDomain, webAddress } from "../core/formats/webAddress.ts";
import { openOutside } from "../platform/openOutside.ts";
import type { DialogAction } from "./dialogs/DialogButtons.tsx";
import { openWebPage } from "./pages/webPage.ts";

/** Sites that have apps of their own, which most people use. */
const OPENED_OUTSIDE = ["facebook.com", "fb.com", "youtube.com", "youtu.be"];

async function launch(url: string): Promise<void> {
  if (!(await openOutside(url))) throw new Error(`Could not launch ${url}`);
}

const withoutBlanks = (text: string) => text.replaceAll(" ", "");

/** Opens the dialler with the support's number; nothing happens while none is known. */
export async function openHotline(): Promise<void> {
  const hotline = (await getConfig())?.hotline;
  if (hotline) await launch(`tel:${withoutBlanks(hotline)}`);
}

/** The same, from a dialog. */
export const callSupport: DialogAction = (close) => {
  close();
  return openHotline();
};

/** Starts a mail to the support; nothing happens while its address isn't known. */
export async function sendMail(): Promise<void> {
  const email = (await getConfig())?.email;
  if (email) await launch(`mailto:${withoutBlanks(email)}?subject=${encodeURIComponent(t("base.i-need-help"))}`);
}

/** Follows a link that somebody wrote: inside the app, unless its site has an app. What is no web address is left. */
export async function handleTapLink(url: string | null | undefined, title = ""): Promise<void> {
  const address = webAddress(url);
  if (!address) return;
  const hasApp = OPENED_OUTSIDE.some((domain) => isOnDomain(address, domain));
  if (!hasApp || !(await openOutside(address.href))) void openWebPage({ url: address.href, title });
}
