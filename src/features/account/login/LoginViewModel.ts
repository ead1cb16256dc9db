import { isValidEmail } from "../../../core/formats/validation.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { logEvent } from "../../../platform/analytics/analytics.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../AuthClient.ts";
import { lastLoginEmail } from "../lastLoginEmail.ts";
import { openForgotPasswordStep1 } from "../routes.ts";
import { saveTokenAndGoHome } from "../saveTokenAndGoHome.ts";
import { loginRefusals } from "./loginRefusals.tsx";

export interface Credentials {
  readonly email: string;
  readonly password: string;
}

/** What somebody signs in with by e-mail. The other ways need no form: see socialLogin.ts. */
export class LoginViewModel extends Form<Credentials> {
  constructor(email = lastLoginEmail.get()) {
    super({
      initial: { email },
      checks: (typed) => [
        ["email", !typed.email, t("login.empty-email")],
        ["email", !isValidEmail(typed.email ?? ""), t("login.email-invalid")],
        ["password", !typed.password, t("login.empty-password")],
      ],
    });
  }

  readonly loginWithEmail = (): Promise<void> => {
    logEvent("login", { method: "loginWithEmail" });
    return this.submit(({ email, password }) =>
      attempt(
        async () => saveTokenAndGoHome(await unlessLeft(AuthClient.loginEmail(email, password)), email),
        loginRefusals(this.forgetPassword),
      ),
    );
  };

  /** Leads to a new password, for the typed address if it is one. */
  readonly forgetPassword = (): void => {
    const { email = "" } = this.state.values;
    void openForgotPasswordStep1(isValidEmail(email) ? { email } : {});
  };
}
