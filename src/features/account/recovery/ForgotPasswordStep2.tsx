import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { openForgotPasswordStep3 } from "../routes.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { leaveTogether } from "../steps/leaveTogether.ts";

/** Proves that the address is theirs who want another password. */
export default function ForgotPasswordStep2(code: SentCode): ReactNode {
  const route = useRoute();
  return (
    <CodeStep type="RESET_PASSWORD" {...code} onVerified={() => leaveTogether(route, openForgotPasswordStep3(code))} />
  );
}
