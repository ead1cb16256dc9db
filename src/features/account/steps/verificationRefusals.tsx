import picture from "../../../assets/images/popups/failed_popup.svg";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import type { GeneralDialogOptions } from "../../../widgets/dialogs/GeneralDialog.tsx";

/** Says why somebody can't go on. */
export function showVerifyFailed(options: GeneralDialogOptions): void {
  showGeneralDialog({
    icon: <DialogPicture src={picture} />,
    title: t("error.verify-failed"),
    ...options,
  });
}

/**
 * What somebody reads whose one-time code is used up in some way. Whoever has read it is led to where a new one can be
 * asked for, unless that refusal `stays`.
 */
export function verificationRefusals(startAgain: () => void, stays: readonly string[] = []): Refusals {
  const tell = (code: string, message: string, title = t("error.verify-failed")) => ({
    [code]: () =>
      showVerifyFailed({
        title,
        message,
        okText: t("base.agree"),
        onOk: (close) => {
          close();
          if (!stays.includes(code)) startAgain();
        },
      }),
  });
  return {
    ...tell("verification-max-verify-otp", t("register.verification-max-verify-otp")),
    ...tell("verification-max-resend-otp", t("register.verification-max-resend-otp")),
    ...tell("invalid-verification-request", t("register.invalid-verification-request")),
    ...tell(
      "verification-request-expires",
      t("register.verification-expired-desc"),
      t("register.verification-expired"),
    ),
  };
}
