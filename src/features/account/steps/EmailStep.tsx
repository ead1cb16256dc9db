import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { EmailField } from "./EmailField.tsx";
import { EmailForm, type EmailStepOptions } from "./EmailForm.ts";
import { StepPage } from "./StepPage.tsx";

interface Props extends EmailStepOptions {
  readonly title: string;
  readonly explanation: string;
  readonly footer?: ReactNode;
}

/** The page that asks for the address to which a one-time code is sent, whatever the code is for. */
export function EmailStep({ title, explanation, footer, ...step }: Props): ReactNode {
  const form = useOwnViewModel(() => new EmailForm(step));
  const field = useField(form, "email");
  const { wayOut } = step;
  useAskToLeave(form);

  return (
    <StepPage title={title} explanation={explanation} footer={footer}>
      <EmailField
        {...field}
        errorWidget={
          wayOut && field.errorText === wayOut.error ? (
            <>
              {wayOut.error}{" "}
              <button
                type="button"
                onClick={() => wayOut.onTap(field.value ?? "")}
                className="-my-3 py-3 font-semibold underline"
              >
                {wayOut.link}
              </button>
            </>
          ) : undefined
        }
        autofocus
        autoComplete="email"
        onFieldSubmitted={form.next}
      />
      <PrimaryButton text={t("base.next")} onPressed={form.next} />
    </StepPage>
  );
}
