import { isPhone } from "./platform.ts";

/**
 * What may leave the app. Other schemes could start anything that is installed. Those of apps, here the bank's, also
 * stand in the phones' projects.
 */
const OPENED_OUTSIDE = /^(https?|tel|mailto|tavrek):/i;

/** Whether the device takes such an address. It doesn't tell what is installed, so each known kind counts. */
export async function canOpen(url: string): Promise<boolean> {
  return OPENED_OUTSIDE.test(url);
}

/**
 * Opens an address outside the app: a page in the browser or its own app, "tel:" in the dialler, "mailto:" in the
 * mail app.
 */
export async function openOutside(url: string): Promise<void> {
  if (!(await canOpen(url))) throw new Error("Not an address to open outside the app");
  if (isPhone) {
    // The phone's shell hands every address that isn't the app's own to the system, and the app stays.
    location.assign(url);
    return;
  }
  const link = document.createElement("a");
  link.href = url;
  link.target = "_blank";
  link.rel = "noopener";
  link.click();
}
