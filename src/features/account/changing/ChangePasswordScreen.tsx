import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { PasswordField } from "../steps/PasswordField.tsx";
import { StepPage } from "../steps/StepPage.tsx";
import { TextLink } from "../steps/TextLink.tsx";
import { usePasswordFields } from "../steps/usePasswordFields.tsx";
import { ChangePasswordForm } from "./ChangePasswordForm.tsx";

/** Where the owner of that address chooses another password. */
export default function ChangePasswordScreen({ email }: { email: string }): ReactNode {
  const form = useOwnViewModel(() => new ChangePasswordForm(email));
  const { looks, showPasswords } = usePasswordFields();
  useAskToLeave(form);

  return (
    <StepPage title={t("change-password.title")} explanation={t("change-password.description")}>
      <div className="flex flex-col">
        <PasswordField
          {...looks}
          {...useField(form, "oldPassword")}
          labelText={t("change-password.old-login-password")}
          hintText={t("change-password.old-pw-hint")}
          autoComplete="current-password"
        />
        <div className="-mb-2 self-end pt-2">
          <TextLink text={t("login.forgot-password")} onTap={form.forgetPassword} />
        </div>
      </div>
      <PasswordField
        {...looks}
        {...useField(form, "newPassword")}
        labelText={t("change-password.new-login-password1")}
        hintText={t("change-password.new-pw-hint")}
        autoComplete="new-password"
      />
      <PasswordField
        {...looks}
        {...useField(form, "repeated")}
        labelText={t("change-password.new-login-password2")}
        hintText={t("change-password.new-pw-hint")}
        autoComplete="new-password"
        onFieldSubmitted={form.changePassword}
      />
      {showPasswords}
      <PrimaryButton text={t("change-password.confirm-button")} onPressed={form.changePassword} />
    </StepPage>
  );
}
