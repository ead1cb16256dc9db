import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../AuthClient.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { PasswordStep } from "../steps/PasswordStep.tsx";
import { showLinked } from "./loginMethods.tsx";

/** Adds the login, with the last thing that is missing. Closes with true when the account has it. */
export default function AddLoginMethodStepPassword({ email, requestId }: SentCode): ReactNode {
  const route = useRoute<boolean>();
  return (
    <PasswordStep
      email={email}
      create={(password) => AuthClient.linkEmail(email, password, requestId)}
      onCreated={async () => {
        showLinked("EMAIL");
        route.close(true);
        showSuccessMessage(t("add-login-method.email-link-success"), { replaceText: [email] });
      }}
      startAgain={() => route.close()}
    />
  );
}
