import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigator.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { emailLoginRefusals } from "../login/emailLoginRefusals.tsx";
import { LoginLink } from "../login/LoginLink.tsx";
import type { RegisterData } from "../records.ts";
import { openRegisterStepFullname } from "../routes.ts";
import { socialRegistration } from "./socialRegistration.ts";

interface Props extends SentCode {
  readonly registerData?: RegisterData | undefined;
}

/** Proves the address. A social account with a name then registers; all others are asked for theirs. */
export default function RegisterStepOtp({ registerData, ...code }: Props): ReactNode {
  const route = useRoute();
  const [registerSocial] = useState(() => registerData && socialRegistration(registerData, code));

  const goOn = async (): Promise<void> => {
    if (registerSocial && registerData?.fullname) return registerSocial(registerData.fullname);
    // The code has done its part: whoever comes back from the next page skips this one.
    void openRegisterStepFullname({ code, registerData }).then(() => route.close());
  };

  return (
    <CodeStep
      type="REGISTER"
      {...code}
      onVerified={goOn}
      refusals={emailLoginRefusals(() => route.close())}
      footer={<LoginLink />}
    />
  );
}
