import { useState, type ReactNode } from "react";
import IconLock from "~icons/tabler/lock";
import { useField } from "../../core/Form.ts";
import { useMayLeave } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { useOwnViewModel } from "../../core/ViewModel.ts";
import { askToLeave } from "../../widgets/askToLeave.tsx";
import { CheckBox } from "../../widgets/CheckBox.tsx";
import { MTextFormField } from "../../widgets/MTextFormField.tsx";
import { PrimaryButton } from "../../widgets/PrimaryButton.tsx";
import { withoutSpaces } from "../../widgets/useTypedText.ts";
import type { SentCode } from "./EmailForm.ts";
import { ResetPasswordForm } from "./ResetPasswordForm.tsx";
import { StepPage } from "./StepPage.tsx";

/** Asks for the new password. */
export default function ForgotPasswordStep3(code: SentCode): ReactNode {
  const form = useOwnViewModel(() => new ResetPasswordForm(code));
  const [isShown, setShown] = useState(false);
  // Leaving also gives up the code that has been proved.
  useMayLeave(() => !form.isChanged || askToLeave());

  const looks = {
    prefixIcon: <IconLock className="size-5 text-grey-light" />,
    obscureText: !isShown,
    haveCheckbox: true,
    keyboardType: "email",
    autoComplete: "new-password",
    maxLength: 30,
    inputFormatters: [withoutSpaces],
  } as const;
  return (
    <StepPage title={t("register.enter-password")} explanation={t("register.text-enter-password")}>
      <MTextFormField
        {...looks}
        {...useField(form, "password")}
        labelText={t("register.new-password")}
        hintText={t("register.password-hint")}
        textInputAction="next"
      />
      <MTextFormField
        {...looks}
        {...useField(form, "repeated")}
        labelText={t("register.new-password-hint")}
        hintText={t("register.new-password-hint")}
        textInputAction="done"
        onFieldSubmitted={form.reset}
      />
      <label className="text-body flex min-h-10 items-center gap-2 self-start text-14">
        <CheckBox value={isShown} onChanged={() => setShown(!isShown)} />
        {t("change-password.show-password")}
      </label>
      <PrimaryButton text={t("register.update-password")} onPressed={form.reset} />
    </StepPage>
  );
}
