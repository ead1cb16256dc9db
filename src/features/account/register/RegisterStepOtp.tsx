/*
 * Shows the code page for a registration and decides what follows a verified code. A social
 * account that brings its name is registered at once; in every other case the name page opens,
 * with the code and any social data passed along.
 */
import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import type { SocialNewcomer } from "../records.ts";
import { openRegisterStepFullname } from "../routes.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { leaveTogether } from "../steps/leaveTogether.ts";
import { newLoginRefusals } from "../steps/newLoginRefusals.tsx";
import { LoginLink } from "./LoginLink.tsx";
import { socialRegistration } from "./socialRegistration.ts";

interface Props extends SentCode {
  readonly registerData?: SocialNewcomer | undefined;
}

/** Proves the address. A social account with a name then registers; all others are asked for theirs. */
export default function RegisterStepOtp({ registerData, ...code }: Props): ReactNode {
  const route = useRoute();
  // `goOn` may run again after a failure, so each try has to meet the same function with its
  // memory of the earlier ones.
  const [registerSocial] = useState(() => registerData && socialRegistration(registerData, code));

  const goOn = async (): Promise<void> => {
    // An empty name counts as a missing one. The promise is returned so that a failed registration
    // reaches the code form, which answers it with the refusals given below.
    if (registerSocial && registerData?.fullname) return registerSocial(registerData.fullname);
    leaveTogether(route, openRegisterStepFullname({ code, registerData }));
  };

  return (
    <CodeStep
      type="REGISTER"
      {...code}
      onVerified={goOn}
      refusals={newLoginRefusals(() => route.close())}
      footer={<LoginLink />}
    />
  );
}
