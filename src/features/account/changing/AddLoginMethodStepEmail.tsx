import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { openAddLoginMethodStepOtp } from "../routes.ts";
import { EmailStep } from "../steps/EmailStep.tsx";
import { signsInWith } from "./loginChanges.ts";
import { tellEmailAdded } from "./tellNewEmail.ts";

/** Asks for the address with which an account that has only social logins can sign in as well. */
export default function AddLoginMethodStepEmail(): ReactNode {
  const route = useRoute();
  return (
    <EmailStep
      type="ADD_EMAIL"
      title={t("register.email-hint")}
      explanation={t("register.input-email-explain")}
      onSent={async (code) => {
        if (await openAddLoginMethodStepOtp<boolean>(code)) route.close();
      }}
      isDone={signsInWith}
      onDone={(email) => {
        route.close();
        tellEmailAdded(email);
      }}
      refusals={(refuse) => ({
        "invalid-email": () => refuse(t("register.invalid-email")),
        "email-used": () => refuse(t("register.email-used")),
        "email-linked": () => refuse(t("register.email-used")),
      })}
    />
  );
}
