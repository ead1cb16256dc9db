import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { showCodesLocked } from "../login/lockedAccount.tsx";
import { openForgotPasswordStep2, openRegisterStepEmail } from "../routes.ts";
import { EmailStep } from "../steps/EmailStep.tsx";

/** Sends a one-time code to the address of somebody who has forgotten their password. */
export default function ForgotPasswordStep1({ email }: { email?: string }): ReactNode {
  return (
    <EmailStep
      type="RESET_PASSWORD"
      email={email}
      title={t("login.forgot-password")}
      explanation={t("register.text-forgot-password")}
      onSent={(code) => void openForgotPasswordStep2(code)}
      refusals={() => ({ "account-locked": showCodesLocked })}
      wayOut={{
        refusal: "email-not-exist",
        error: t("register.email-not-exist"),
        link: t("login.account-register"),
        onTap: (typed) => void openRegisterStepEmail({ email: typed }),
      }}
    />
  );
}
