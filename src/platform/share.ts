import { log } from "../core/log.ts";
import { t } from "../core/texts.ts";
import { openOutside } from "./openOutside.ts";
import { isPhone } from "./platform.ts";

export interface Shared {
  readonly url: string;
  /** Words to go with the address. */
  readonly text?: string | undefined;
}

/** Offers an address to the other apps of the device. False where a browser has no such list. */
export async function share({ url, text = "" }: Shared): Promise<boolean> {
  const shared = text === "" ? { url } : { url, text };
  if (!isPhone && !("share" in navigator)) return false;
  try {
    if (isPhone) await (await import("@capacitor/share")).Share.share({ ...shared, dialogTitle: t("base.share") });
    else await navigator.share(shared);
  } catch (failure) {
    log("Not shared", failure); // also when the user just closes the list
  }
  return true;
}

/**
 * Opens the network's own page, which asks what to say about the address. False when nothing could open it, as in a
 * browser some time after the last tap.
 */
export async function shareToFacebook({ url, text = "" }: Shared): Promise<boolean> {
  const query = new URLSearchParams({ u: url, quote: text });
  const page = `https://www.facebook.com/sharer/sharer.php?${query}`;
  if (isPhone) return openOutside(page);
  const opened = window.open(page); // a link wouldn't tell whether it was blocked
  if (opened) opened.opener = null;
  return opened !== null;
}
