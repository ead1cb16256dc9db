import type { ReactNode } from "react";
import failedPicture from "../../../assets/images/failed_popup.svg";
import lockPicture from "../../../assets/images/lock_popup.svg";
import { storedConfig } from "../../../core/config.ts";
import { formatPhoneNumber } from "../../../core/formats/phoneNumber.ts";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showCountdownDialog, showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { openHotline } from "../../../widgets/support.ts";

const FORGOTTEN_AFTER = 2;
const USUAL_LOCK = 300;

const picture = (src: string): ReactNode => <Drawing src={src} width={140} height={105} />;

/** Only the support can open a locked account again. */
export function showLockedAccount(): void {
  showGeneralDialog({
    icon: picture(lockPicture),
    title: t("login.account-locked-title"),
    message: t("login.account-locked"),
    replaceText: [formatPhoneNumber(storedConfig.get()?.hotline)],
    cancelText: t("base.retry"),
    okText: t("base.contact-now"),
    onOk: (close) => {
      close();
      return openHotline();
    },
  });
}

/** What somebody reads whom the server doesn't let in by e-mail, with the way to a new password where it helps. */
export function loginRefusals(forgetPassword: () => void): Refusals {
  const chooseNewPassword = (close: () => void) => {
    close();
    forgetPassword();
  };
  const failed = { icon: picture(failedPicture), title: t("login.login_failed") };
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
        icon: picture(lockPicture),
        title: t("login.account-temp-locked-title"),
        message: t("login.temporary-lock-message"),
        duration: typeof seconds === "number" ? seconds : USUAL_LOCK,
        leftBtnText: t("base.retry"),
        rightBtnText: t("login.forgot-password"),
        rightBtnPressed: chooseNewPassword,
      });
    },
    "account-locked": showLockedAccount,
    "invalid-email": () => {
      showGeneralDialog({ ...failed, message: t("error.invalid-email"), okText: t("base.retry") });
    },
  };
}
