import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { PasswordField } from "../steps/PasswordField.tsx";
import { StepPage } from "../steps/StepPage.tsx";
import { usePasswordFields } from "../steps/usePasswordFields.tsx";
import { ResetPasswordForm } from "./ResetPasswordForm.tsx";

/** Asks for the new password. */
export default function ForgotPasswordStep3(code: SentCode): ReactNode {
  const form = useOwnViewModel(() => new ResetPasswordForm(code));
  const { looks, showPasswords } = usePasswordFields();
  useAskToLeave(form);

  return (
    <StepPage title={t("register.enter-password")} explanation={t("register.text-enter-password")}>
      <PasswordField
        {...looks}
        {...useField(form, "password")}
        labelText={t("register.new-password")}
        hintText={t("register.password-hint")}
        keyboardType="email"
        autoComplete="new-password"
      />
      <PasswordField
        {...looks}
        {...useField(form, "repeated")}
        labelText={t("register.new-password-hint")}
        hintText={t("register.new-password-hint")}
        keyboardType="email"
        autoComplete="new-password"
        onFieldSubmitted={form.reset}
      />
      {showPasswords}
      <PrimaryButton text={t("register.update-password")} onPressed={form.reset} />
    </StepPage>
  );
}
