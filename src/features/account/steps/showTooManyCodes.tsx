import picture from "../../../assets/images/popups/failed_popup.svg";
import { getTokenInfo } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showCountdownDialog } from "../../../widgets/dialogs/dialogs.tsx";
import type { OtpType } from "../records.ts";
import { startAtLogin } from "../toLogin.ts";

const USUAL_WAIT = 600;

/** Says for how many seconds an address gets no more codes. Who isn't signed in yet may do that meanwhile. */
export function showTooManyCodes(type: OtpType, seconds: unknown): void {
  const isSignedIn = getTokenInfo() !== undefined;
  const wait = {
    icon: <DialogPicture src={picture} />,
    title: isSignedIn && type !== "ADD_EMAIL" ? t("error.verify-failed") : t("register.too-many-retry-failed"),
    duration: Number.isInteger(seconds) ? (seconds as number) : USUAL_WAIT,
  };
  if (isSignedIn)
    showCountdownDialog({ ...wait, message: t("register.lock-max-retry1"), rightBtnText: t("base.retry") });
  else
    showCountdownDialog({
      ...wait,
      message: t("register.lock-max-retry"),
      leftBtnText: t("base.retry"),
      rightBtnText: t("welcome.login-button"),
      rightBtnPressed: () => startAtLogin(),
    });
}
