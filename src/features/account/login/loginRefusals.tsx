import failedPicture from "../../../assets/images/popups/failed_popup.svg";
import lockPicture from "../../../assets/images/popups/lock_popup.svg";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showCountdownDialog, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showLoginLocked } from "./lockedAccount.tsx";

const FORGOTTEN_AFTER = 2;
const USUAL_LOCK = 300;

/** What somebody reads whom the server doesn't let in by e-mail, with the way to a new password where it helps. */
export function loginRefusals(forgetPassword: () => void): Refusals {
  const chooseNewPassword = (close: () => void) => {
    close();
    forgetPassword();
  };
  const failed = { icon: <DialogPicture src={failedPicture} />, title: t("login.login_failed") };
  return {
    "bad-credential": (failedAttempts) => {
      if (typeof failedAttempts === "number" && failedAttempts > FORGOTTEN_AFTER)
        showGeneralDialog({
          ...failed,
          message: t("login.login-seem-forgot-password"),
          replaceText: [t("login.forgot-password")],
          cancelText: t("base.retry"),
          okText: t("login.forgot-password"),
          onOk: chooseNewPassword,
        });
      else showGeneralDialog({ ...failed, message: t("login.login_failed_warning"), okText: t("base.retry") });
    },
    "max-authentication": (seconds) => {
      showCountdownDialog({
        icon: <DialogPicture src={lockPicture} />,
        title: t("login.account-temp-locked-title"),
        message: t("login.temporary-lock-message"),
        duration: typeof seconds === "number" ? seconds : USUAL_LOCK,
        leftBtnText: t("base.retry"),
        rightBtnText: t("login.forgot-password"),
        rightBtnPressed: chooseNewPassword,
      });
    },
    "account-locked": showLoginLocked,
    "invalid-email": () => {
      showGeneralDialog({ ...failed, message: t("error.invalid-email"), okText: t("base.retry") });
    },
  };
}
