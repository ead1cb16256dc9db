import IconMore from "~icons/tabler/dots";
import IconLink from "~icons/tabler/link";
import IconShare from "~icons/tabler/share-3";
import { t } from "../../core/texts.ts";
import { shareToFacebook } from "../../platform/share.ts";
import { copyUrl, shareToZalo, shareUrl } from "../sharing.ts";
import { chooseFromSheet, type SheetChoice } from "./chooseFromSheet.tsx";

type Way = "copy-url" | "share-facebook" | "share-zalo" | "other";

const userShareMenuData = (): SheetChoice<Way>[] => [
  { id: "copy-url", title: t("post-share-menu.copy-url"), icon: <IconLink /> },
  { id: "share-facebook", title: t("post-share-menu.share-facebook"), icon: <IconShare /> },
  { id: "share-zalo", title: t("post-share-menu.share-zalo"), icon: <IconShare /> },
  { id: "other", title: t("post-share-menu.other-option"), icon: <IconMore /> },
];

/** Asks how to pass on the address of a post, a campaign or a profile, and does it. */
export async function showMenuShare(url: string, description?: string): Promise<void> {
  const way = await chooseFromSheet({ name: t("post-share-menu.title"), data: userShareMenuData() });

  if (way === "copy-url") await copyUrl(url);
  if (way === "share-facebook") await shareToFacebook({ url, text: description });
  if (way === "share-zalo") await shareToZalo({ url, text: description });
  if (way === "other") await shareUrl({ url });
}
