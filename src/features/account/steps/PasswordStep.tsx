import type { ReactNode } from "react";
import IconLock from "~icons/tabler/lock";
import { useField } from "../../../core/Form.ts";
import { useMayLeave } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { useOwnViewModel } from "../../../core/ViewModel.ts";
import { askToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { withoutSpaces } from "../../../widgets/fields/useTypedText.ts";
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
  useMayLeave(() => !form.isChanged || askToLeave());
  return (
    <StepPage title={t("register.password-title")} explanation={t("register.password-desc")} footer={footer}>
      <MTextFormField
        {...useField(form, "password")}
        hintText={t("register.password-hint")}
        prefixIcon={<IconLock className="size-5 text-grey-light" />}
        autofocus
        obscureText
        textInputAction="done"
        autoComplete="new-password"
        maxLength={30}
        inputFormatters={[withoutSpaces]}
        onFieldSubmitted={form.finish}
      />
      <PrimaryButton text={t("base.finish")} onPressed={form.finish} />
      {children}
    </StepPage>
  );
}
