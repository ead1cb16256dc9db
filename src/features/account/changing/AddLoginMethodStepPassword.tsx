import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { PasswordStep } from "../steps/PasswordStep.tsx";
import { addingEmail } from "./loginChanges.ts";
import { showLinked } from "./loginMethods.tsx";

/** Adds the login, with the last thing that is missing. Closes with true when the account has it. */
export default function AddLoginMethodStepPassword(code: SentCode): ReactNode {
  const { email } = code;
  const route = useRoute<boolean>();
  return (
    <PasswordStep
      email={email}
      create={addingEmail(code)}
      onCreated={async () => {
        showLinked("EMAIL");
        route.close(true);
        showSuccessMessage(t("add-login-method.email-link-success"), { replaceText: [email] });
      }}
      startAgain={() => route.close()}
    />
  );
}
