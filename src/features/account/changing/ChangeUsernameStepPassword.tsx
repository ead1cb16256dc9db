import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { Form, useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { PasswordField } from "../steps/PasswordField.tsx";
import { StepPage } from "../steps/StepPage.tsx";
import { changingUsername } from "./loginChanges.ts";
import { tellRecentlyChanged } from "./tellRecentlyChanged.tsx";
import { tellRenamed } from "./tellRenamed.ts";

const passwordForm = () =>
  new Form<{ readonly password: string }>({
    checks: ({ password }) => [["password", !password, t("register.password-required")]],
  });

/** Takes the new user name once the password is right, and closes with true. */
export default function ChangeUsernameStepPassword({ username }: { username: string }): ReactNode {
  const form = useOwnViewModel(passwordForm);
  const [change] = useState(() => changingUsername(username));
  const route = useRoute<boolean>();

  const changeUsername = () =>
    form.submit(({ password }) =>
      attempt(
        async () => {
          await change(password);
          await tellRenamed(username, () => route.close(true));
        },
        {
          "invalid-password": () => form.refuse("password", t("change-username.incorrect-password")),
          // Somebody was quicker: another person with the name, or the same one on another phone.
          "username-used": () => showErrorMessage(t("change-username.username-already-exist")),
          "changed-username-recently": tellRecentlyChanged,
        },
      ),
    );

  return (
    <StepPage
      title={t("change-username.input-password-title")}
      explanation={t("change-username.input-password-description")}
    >
      <PasswordField
        {...useField(form, "password")}
        hintText={t("login.password-hint")}
        autoComplete="current-password"
        onFieldSubmitted={changeUsername}
      />
      <PrimaryButton text={t("base.completed")} onPressed={changeUsername} />
    </StepPage>
  );
}
