import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { changingEmail } from "./loginChanges.ts";
import { tellEmailChanged } from "./tellNewEmail.ts";

/** Proves the new address and stores it. Closes with true when the account has it. */
export default function ChangeEmailAddressOTP(code: SentCode): ReactNode {
  const { email } = code;
  const route = useRoute<boolean>();
  const [change] = useState(() => changingEmail(code));
  const changeEmail = async () => {
    await change();
    route.close(true);
    tellEmailChanged(email);
  };
  return <CodeStep type="UPDATE_EMAIL" {...code} onVerified={changeEmail} />;
}
