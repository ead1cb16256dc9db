import { webAddress } from "../../core/formats/webAddress.ts";
import { t } from "../../core/texts.ts";
import { requestCameraPermission } from "../../platform/pictures/camera.ts";
import { requestLocationPermission } from "../../platform/position/position.ts";
import type { Wish } from "../../platform/webFrame/webFrame.ts";
import { ask } from "../dialogs/dialogs.tsx";
import { showGoSettingCameraPermission, showGoSettingLocationPermission } from "../dialogs/prompts.tsx";

const ANSWERS = {
  position: {
    question: "base.site-wants-position",
    request: requestLocationPermission,
    showSettings: showGoSettingLocationPermission,
  },
  camera: {
    question: "base.site-wants-camera",
    request: requestCameraPermission,
    showSettings: showGoSettingCameraPermission,
  },
} as const;

/** Asks whether a site may have what it wants of the phone. It then gets that through the app, which may lack it itself. */
export async function allowSite(site: string, wish: Wish): Promise<boolean> {
  const { question, request, showSettings } = ANSWERS[wish];
  const host = webAddress(site)?.host;
  if (!host) return false;
  const isAllowed = await ask({
    message: t(question, host),
    okText: t("base.allow"),
    cancelText: t("base.do-not-allow"),
  });
  if (!isAllowed) return false;
  const permission = await request();
  if (permission === "permanentlyDenied") await showSettings();
  return permission === "granted";
}
