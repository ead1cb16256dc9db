import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { openWebViewS2s } from "./routes.ts";
import { ZireVaVarudClient } from "./ZireVaVarudClient.ts";

/** Opens the partner's shop for the signed-in user. */
export async function openPartnerShop(): Promise<void> {
  const url = await attempt(() => unlessLeft(ZireVaVarudClient.getViewS2s()));
  if (url) void openWebViewS2s({ url, title: t("s2s.view-s2s") });
}
