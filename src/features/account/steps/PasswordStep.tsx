import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { PasswordField } from "./PasswordField.tsx";
import { PasswordForm, type PasswordStepOptions } from "./PasswordForm.ts";
import { StepPage } from "./StepPage.tsx";

interface Props<Created> extends PasswordStepOptions<Created> {
  /** Under the button. */
  readonly children?: ReactNode;
  readonly footer?: ReactNode;
}

/** The last page on the way to a new e-mail login asks for its password. */
export function PasswordStep<Created>({ children, footer, ...step }: Props<Created>): ReactNode {
  const form = useOwnViewModel(() => new PasswordForm(step));
  useAskToLeave(form);
  return (
    <StepPage title={t("register.password-title")} explanation={t("register.password-desc")} footer={footer}>
      <PasswordField
        {...useField(form, "password")}
        hintText={t("register.password-hint")}
        autofocus
        autoComplete="new-password"
        onFieldSubmitted={form.finish}
      />
      <PrimaryButton text={t("base.finish")} onPressed={form.finish} />
      {children}
    </StepPage>
  );
}
