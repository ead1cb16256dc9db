import { t } from "../../../core/texts.ts";
import type { OtpType } from "../records.ts";

/** How the page that asks for a one-time code differs by what the code is for. */
export interface CodeRules {
  readonly title: string;
  /** Stands before the address. */
  readonly sentTo: string;
  /** What somebody reads who hasn't typed anything yet, or has erased it again. */
  readonly untouched: string;
  readonly erased: string;
  readonly wrongCode: string;
  readonly lateCode: string;
  /** Refusals after which the page is still of use. The others lead back to the page before. */
  readonly staysAfterVerifying: readonly string[];
  readonly staysAfterResending: readonly string[];
  readonly resendingKeepsCode: boolean;
  readonly typingKeepsError: boolean;
}

const newLogin = (): CodeRules => ({
  title: t("base.verify-otp"),
  sentTo: `${t("base.please-input-otp-send-to")}\n`,
  untouched: t("error.otp-require"),
  erased: t("error.otp-require"),
  wrongCode: t("register.invalid-otp"),
  lateCode: t("register.invalid-otp"),
  staysAfterVerifying: [],
  staysAfterResending: [],
  resendingKeepsCode: false,
  typingKeepsError: false,
});

const newPassword = (): CodeRules => ({
  title: t("login.accuracy-otp"),
  sentTo: `${t("register.otp-hint")}: `,
  untouched: t("register.otp-invalid"),
  erased: t("register.otp-enter-enough-characters"),
  wrongCode: t("register.invalid-otp1"),
  lateCode: t("register.invalid-otp"),
  staysAfterVerifying: ["verification-max-resend-otp"],
  staysAfterResending: ["verification-max-verify-otp"],
  resendingKeepsCode: true,
  typingKeepsError: false,
});

const newEmail = (): CodeRules => ({
  ...newPassword(),
  wrongCode: t("register.invalid-otp2"),
  lateCode: t("register.invalid-otp2"),
  staysAfterResending: [
    "verification-max-resend-otp",
    "verification-max-verify-otp",
    "verification-request-expires",
    "invalid-verification-request",
  ],
  typingKeepsError: true,
});

export const CODE_RULES: Record<OtpType, () => CodeRules> = {
  REGISTER: newLogin,
  ADD_EMAIL: newLogin,
  RESET_PASSWORD: newPassword,
  UPDATE_EMAIL: newEmail,
};
