import { t } from "../core/texts.ts";
import { copyText } from "../platform/clipboard.ts";
import { share, type Shared } from "../platform/share.ts";
import { showFailure } from "./dialogs/errorDialogs.tsx";
import { showSuccessMessage } from "./dialogs/messages.tsx";

/** Puts the address of something on the clipboard, and says so. */
export async function copyUrl(url: string): Promise<void> {
  try {
    await copyText(url);
    showSuccessMessage(t("post-share-menu.copy-url-success"));
  } catch (failure) {
    showFailure(failure, t("post-share-menu.copy-url-failed"));
  }
}

/** Offers an address to the device's other apps. Where a browser has none, it is copied, to be pasted anywhere. */
export async function shareUrl(shared: Shared): Promise<void> {
  if (!(await share(shared))) await copyUrl(shared.url);
}

/** Zalo's app takes posts from the device's own list alone. */
export const shareToZalo = shareUrl;
