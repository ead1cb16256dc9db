import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { PasswordStep } from "../steps/PasswordStep.tsx";
import { addingEmail } from "./loginChanges.ts";
import { tellEmailAdded } from "./tellNewEmail.ts";

/** Adds the login, with the last thing that is missing. Closes with true when the account has it. */
export default function AddLoginMethodStepPassword(code: SentCode): ReactNode {
  const { email } = code;
  const route = useRoute<boolean>();
  return (
    <PasswordStep
      email={email}
      create={addingEmail(code)}
      onCreated={async () => {
        route.close(true);
        tellEmailAdded(email);
      }}
      startAgain={() => route.close()}
    />
  );
}
