import IconMore from "~icons/tabler/dots";
import IconLink from "~icons/tabler/link";
import IconShare from "~icons/tabler/share-3";
import { logError } from "../../core/log.ts";
import { navigator } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { copyText } from "../../platform/clipboard.ts";
import { share, shareToFacebook, shareToZalo } from "../../platform/share.ts";
import { ListBottomSheet, type ListBottomSheetItemData } from "./ListBottomSheet.tsx";
import { showErrorMessage, showSuccessMessage } from "../dialogs/messages.tsx";

type Way = "copy-url" | "share-facebook" | "share-zalo" | "other";

const userShareMenuData = (): ListBottomSheetItemData<Way>[] => [
  { id: "copy-url", title: t("post-share-menu.copy-url"), icon: <IconLink /> },
  { id: "share-facebook", title: t("post-share-menu.share-facebook"), icon: <IconShare /> },
  { id: "share-zalo", title: t("post-share-menu.share-zalo"), icon: <IconShare /> },
  { id: "other", title: t("post-share-menu.other-option"), icon: <IconMore /> },
];

/** Puts the address of something on the clipboard, and says so. */
export async function copyUrl(url: string): Promise<void> {
  try {
    await copyText(url);
    showSuccessMessage(t("post-share-menu.copy-url-success"));
  } catch (failure) {
    logError("Copying failed", failure);
    showErrorMessage(t("post-share-menu.copy-url-failed"));
  }
}

/** Asks how to pass on the address of a post, a campaign or a profile, and does it. */
export async function showMenuShare(url: string, description?: string): Promise<void> {
  const menu = <ListBottomSheet name={t("post-share-menu.title")} data={userShareMenuData()} />;
  const way = await navigator.open<Way>(menu, { kind: "sheet" }).result;

  if (way === "copy-url") await copyUrl(url);
  if (way === "share-facebook") await shareToFacebook({ url, text: description });
  // A browser may have nothing to share with: the copied address can be pasted anywhere.
  if (way === "share-zalo" && !(await shareToZalo({ url, text: description }))) await copyUrl(url);
  if (way === "other" && !(await share({ url }))) await copyUrl(url);
}
