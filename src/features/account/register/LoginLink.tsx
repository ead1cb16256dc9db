import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { askToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { TextLink } from "../steps/TextLink.tsx";
import { backToLogin } from "../toLogin.ts";

/** For somebody who registers but has an account after all. */
export function LoginLink({ mayLeave = askToLeave }: { mayLeave?: () => boolean | Promise<boolean> }): ReactNode {
  const leave = async () => {
    if (await mayLeave()) backToLogin();
  };
  return (
    <p className="text-headline-small flex flex-wrap justify-center gap-x-1 px-4">
      {t("register.already-have-account")}
      <TextLink text={t("login.login-button")} onTap={leave} />
    </p>
  );
}
