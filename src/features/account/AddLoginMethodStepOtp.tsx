import type { ReactNode } from "react";
import { useRoute } from "../../core/navigator.ts";
import { CodeStep } from "./steps/CodeStep.tsx";
import type { SentCode } from "./steps/EmailForm.ts";
import { openAddLoginMethodStepPassword } from "./routes.ts";

/** Proves the address. Closes with true when the account can sign in with it. */
export default function AddLoginMethodStepOtp(code: SentCode): ReactNode {
  const route = useRoute<boolean>();
  return (
    <CodeStep
      type="ADD_EMAIL"
      {...code}
      onVerified={async () => {
        // The code has done its part: whoever comes back from the next page skips this one.
        void openAddLoginMethodStepPassword<boolean>(code).then((isAdded) => route.close(isAdded));
      }}
    />
  );
}
