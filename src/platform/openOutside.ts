import { isPhone } from "./platform.ts";

/**
 * What may leave the app. Other schemes could start anything that is installed. Those of apps, here the bank's, also
 * stand in the phones' projects.
 */
const OPENED_OUTSIDE = /^(https?|tel|mailto|tavrek):/i;

/** For so many milliseconds another app can be on its way, while whoever taps again still reaches this one. */
const COMING = 1000;

/** What is on its way, by its address: several at once, as where a bank's page opens because its app isn't there. */
const coming = new Map<string, Promise<boolean>>();

/**
 * Opens an address outside the app: a page in the browser or its own app, "tel:" in the dialler, "mailto:" in the mail
 * app. False when the device has nothing that takes it. Who taps twice wants one page, and not two drafts of a mail.
 */
export function openOutside(url: string): Promise<boolean> {
  const before = coming.get(url);
  if (before) return before;
  const opened = open(url);
  coming.set(url, opened);
  setTimeout(() => coming.delete(url), COMING);
  return opened;
}

async function open(url: string): Promise<boolean> {
  if (!OPENED_OUTSIDE.test(url)) return false;
  if (isPhone) return (await (await import("@capacitor/app-launcher")).AppLauncher.openUrl({ url })).completed;
  // A browser doesn't tell which apps are there.
  if (/^tavrek:/i.test(url)) return false;
  const link = document.createElement("a");
  link.href = url;
  link.target = "_blank";
  link.rel = "noopener";
  link.click();
  return true;
}
