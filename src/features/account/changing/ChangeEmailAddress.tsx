import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showCodesLocked } from "../login/lockedAccount.tsx";
import { openChangeEmailAddressOTP } from "../routes.ts";
import { EmailStep } from "../steps/EmailStep.tsx";
import { has } from "./loginChanges.ts";
import { tellEmailChanged } from "./tellNewEmail.ts";

/** Asks for the new address of the signed-in account. The server decides whether it may be that one. */
export default function ChangeEmailAddress({ email }: { email?: string }): ReactNode {
  const route = useRoute();
  return (
    <EmailStep
      type="UPDATE_EMAIL"
      email={email}
      title={t("change-email-address.change-email")}
      explanation={t("change-email-address.text-change-email")}
      onSent={async (code) => {
        if (await openChangeEmailAddressOTP<boolean>(code)) route.close();
      }}
      isDone={(wanted) => (profile) => has(wanted)(profile) && !(email && has(email)(profile))}
      onDone={(changed) => {
        route.close();
        tellEmailChanged(changed);
      }}
      refusals={(refuse) => ({
        "email-used": () => refuse(t("change-email-address.email-used")),
        "account-locked": showCodesLocked,
      })}
    />
  );
}
