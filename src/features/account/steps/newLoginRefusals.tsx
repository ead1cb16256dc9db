import { formatPhoneNumber } from "../../../core/formats/phoneNumber.ts";
import { getConfig } from "../../../core/records/ConfigViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showVerifyFailed, verificationRefusals } from "./verificationRefusals.tsx";

/** What somebody reads whose new e-mail login the server refuses, with the way back to its address. */
export function newLoginRefusals(startAgain: () => void): Refusals {
  // The address was free when its code was sent, so this is a case for the support.
  const tellTaken = async () => {
    const config = await getConfig();
    showVerifyFailed({
      title: t("error.err-happen-title"),
      message: t("base.retry-or-contact-hotline"),
      replaceText: [formatPhoneNumber(config?.hotline)],
      highlightStyle: "font-semibold whitespace-nowrap",
      okText: t("base.agree"),
      onOk: (close) => {
        close();
        startAgain();
      },
    });
  };
  return {
    ...verificationRefusals(startAgain),
    "invalid-strong-password": () =>
      showVerifyFailed({ message: t("register.invalid-strong-password"), okText: t("base.close") }),
    "email-used": tellTaken,
    "email-linked": tellTaken,
  };
}
