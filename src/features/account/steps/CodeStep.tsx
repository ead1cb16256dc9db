/*
 * Draws the page for a one-time code around a `CodeForm`, which does the verifying, the following
 * step and the resending. The texts come from the form's rules for the type of code, and what
 * follows a verified code comes from the caller. A count of resent codes ties the form to the
 * countdown.
 */
import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { CodeForm, type CodeStepOptions } from "./CodeForm.ts";
import { CountdownOtp } from "./CountdownOtp.tsx";
import { OTPTextFormField } from "./OTPTextFormField.tsx";
import { StepPage } from "./StepPage.tsx";

const SECONDS_BEFORE_RESEND = 60;

interface Props extends CodeStepOptions {
  readonly footer?: ReactNode;
}

/** The page that asks for a one-time code, whatever the code is for. */
export function CodeStep({ footer, ...step }: Props): ReactNode {
  const route = useRoute();
  const form = useOwnViewModel(() => new CodeForm(step, () => route.close()));
  const [resent, setResent] = useState(0);
  const resend = async () => {
    // Only a code that is on its way raises the count. Going from 0 to 1 changes the key of the
    // countdown, which is then mounted anew and waits its 60 seconds again; after a failure the
    // button stays usable.
    if (await form.resend()) setResent(resent + 1);
  };

  // The field calls `complete` when the code is full, which skips one already sent. The submit key
  // and the button call `next`, which can send the same code again.
  return (
    <StepPage
      title={form.rules.title}
      explanation={
        <span className="whitespace-pre-line">
          {form.rules.sentTo}
          <b className="font-semibold break-words">{step.email}</b>
        </span>
      }
      footer={footer}
    >
      <OTPTextFormField {...useField(form, "code")} onFieldSubmitted={form.next} onCompleted={form.complete} />
      <PrimaryButton text={t("base.next")} onPressed={form.next} />
      <CountdownOtp key={resent} seconds={SECONDS_BEFORE_RESEND} onResend={resend} />
    </StepPage>
  );
}
