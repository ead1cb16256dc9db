import type { ReactNode } from "react";
import { useField } from "../../../core/Form.ts";
import { useMayLeave } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { useOwnViewModel } from "../../../core/ViewModel.ts";
import { askToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { ResetPasswordForm } from "./ResetPasswordForm.tsx";
import { StepPage } from "../steps/StepPage.tsx";
import { usePasswordFields } from "../steps/usePasswordFields.tsx";

/** Asks for the new password. */
export default function ForgotPasswordStep3(code: SentCode): ReactNode {
  const form = useOwnViewModel(() => new ResetPasswordForm(code));
  const { looks, showPasswords } = usePasswordFields();
  // Leaving also gives up the code that has been proved.
  useMayLeave(() => !form.isChanged || askToLeave());

  return (
    <StepPage title={t("register.enter-password")} explanation={t("register.text-enter-password")}>
      <MTextFormField
        {...looks}
        {...useField(form, "password")}
        labelText={t("register.new-password")}
        hintText={t("register.password-hint")}
        keyboardType="email"
        autoComplete="new-password"
        textInputAction="next"
      />
      <MTextFormField
        {...looks}
        {...useField(form, "repeated")}
        labelText={t("register.new-password-hint")}
        hintText={t("register.new-password-hint")}
        keyboardType="email"
        autoComplete="new-password"
        textInputAction="done"
        onFieldSubmitted={form.reset}
      />
      {showPasswords}
      <PrimaryButton text={t("register.update-password")} onPressed={form.reset} />
    </StepPage>
  );
}
