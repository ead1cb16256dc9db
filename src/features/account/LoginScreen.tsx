import { useState, type ReactNode } from "react";
import picture from "../../assets/images/failed_popup.svg";
import { BusinessException, HttpFailure } from "../../core/failures.ts";
import { checkGoHome, openMainMenu } from "../../core/mainMenu.ts";
import { useMayLeave } from "../../core/navigator.ts";
import { setTokenInfo } from "../../core/session.ts";
import { t } from "../../core/texts.ts";
import { showGeneralDialog } from "../../widgets/dialogs.tsx";
import { whileLoading } from "../../widgets/loading.tsx";
import { MAppBar } from "../../widgets/MAppBar.tsx";
import { MTextFormField } from "../../widgets/MTextFormField.tsx";
import { PrimaryButton } from "../../widgets/PrimaryButton.tsx";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { AuthClient } from "./AuthClient.ts";

async function signIn(email: string, password: string): Promise<void> {
  await setTokenInfo(await AuthClient.loginEmail(email, password));
  await userProfileViewModelProvider.read().loadProfile({ refreshing: true });
  openMainMenu({ isFromLogin: true });
}

function showRefusal(): void {
  showGeneralDialog({
    title: t("login.login_failed"),
    message: t("login.login_failed_warning"),
    icon: <img src={picture} alt="" width={140} height={105} />,
    okText: t("base.retry"),
  });
}

/** Signs in by e-mail and password, the first of the ways to come. */
export default function LoginScreen(): ReactNode {
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");

  useMayLeave(() => {
    checkGoHome();
    return false;
  });

  const submit = async () => {
    try {
      await whileLoading(() => signIn(email.trim(), password));
    } catch (failure) {
      if (failure instanceof BusinessException) showRefusal();
      else if (!(failure instanceof HttpFailure)) throw failure;
    }
  };
  return (
    <>
      <MAppBar title={t("login.login")} />
      <div className="flex flex-col gap-4 p-4">
        <MTextFormField
          labelText={t("login.email-hint")}
          value={email}
          onChanged={setEmail}
          keyboardType="email"
          autoComplete="username"
        />
        <MTextFormField
          labelText={t("login.password-hint")}
          value={password}
          onChanged={setPassword}
          obscureText
          onFieldSubmitted={submit}
          autoComplete="current-password"
        />
        <PrimaryButton text={t("login.login")} onPressed={submit} />
      </div>
    </>
  );
}
