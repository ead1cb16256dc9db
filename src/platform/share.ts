import { log } from "../core/log.ts";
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
    await (isPhone ? (await import("@capacitor/share")).Share.share(shared) : navigator.share(shared));
  } catch (failure) {
    log("Not shared", failure); // also when the user just closes the list
  }
  return true;
}

/** Opens the network's own page, which asks what to say about the address. False when nothing could open it. */
export async function shareToFacebook({ url, text = "" }: Shared): Promise<boolean> {
  const query = new URLSearchParams({ u: url, quote: text });
  return openOutside(`https://www.facebook.com/sharer/sharer.php?${query}`);
}
