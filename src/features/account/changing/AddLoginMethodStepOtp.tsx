import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { openAddLoginMethodStepPassword } from "../routes.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { leaveTogether } from "../steps/leaveTogether.ts";

/** Proves the address. Closes with true when the account can sign in with it. */
export default function AddLoginMethodStepOtp(code: SentCode): ReactNode {
  const route = useRoute<boolean>();
  return (
    <CodeStep
      type="ADD_EMAIL"
      {...code}
      onVerified={() => leaveTogether(route, openAddLoginMethodStepPassword<boolean>(code))}
    />
  );
}
