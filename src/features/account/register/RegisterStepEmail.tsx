import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import type { SocialNewcomer } from "../records.ts";
import { openRegisterStepOtp } from "../routes.ts";
import { EmailStep } from "../steps/EmailStep.tsx";
import { startAtLogin } from "../toLogin.ts";
import { LoginLink } from "./LoginLink.tsx";

interface Props {
  /** To begin with. */
  readonly email?: string;
  /** Of a social account whose own address belongs to another account. */
  readonly registerData?: SocialNewcomer;
}

/** A registration begins with the address, which gets a one-time code. */
export default function RegisterStepEmail({ email, registerData }: Props): ReactNode {
  const route = useRoute();
  return (
    <EmailStep
      type="REGISTER"
      email={email}
      title={t("register.email-hint")}
      explanation={t("register.input-email-explain")}
      onSent={(code) => void openRegisterStepOtp({ ...code, registerData })}
      wayOut={{
        refusal: "email-used",
        error: t("register.email-used"),
        link: t("register.login-question"),
        onTap: startAtLogin,
      }}
      footer={<LoginLink mayLeave={() => route.mayLeave()} />}
    />
  );
}
