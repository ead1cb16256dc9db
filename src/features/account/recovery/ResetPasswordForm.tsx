import picture from "../../../assets/images/popups/success_popup.svg";
import { isValidPassword } from "../../../core/formats/validation.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../AuthClient.ts";
import { logout } from "../logout.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { isPasswordLikeEmail } from "../steps/PasswordForm.ts";
import { settingPassword } from "../steps/settingPassword.ts";
import { showVerifyFailed, verificationRefusals } from "../steps/verificationRefusals.tsx";
import { startAtLogin } from "../toLogin.ts";

interface Passwords {
  readonly password: string;
  readonly repeated: string;
}

const stay = () => {};

/** A new password for an address that has been proved by a code. */
export class ResetPasswordForm extends Form<Passwords> {
  private readonly code: SentCode;
  private readonly setPassword: ReturnType<typeof settingPassword>;

  constructor(code: SentCode) {
    super({
      checks: ({ password, repeated }) => [
        ["password", password === undefined, t("login.empty-password")],
        ["password", !isValidPassword(password), t("register.invalid-password")],
        ["password", isPasswordLikeEmail(password ?? "", code.email), t("register.password-matches-email")],
        ["repeated", repeated !== password, t("register.retype-password")],
      ],
    });
    this.code = code;
    this.setPassword = settingPassword(code.email);
  }

  readonly reset = (): Promise<void> =>
    this.submit(({ password }) =>
      attempt(
        async () => {
          const { requestId, email } = this.code;
          const { topPage } = navigator;
          await this.setPassword(password, () => AuthClient.resetPassword(requestId, email, password));
          if (navigator.topPage !== topPage) return showSuccessMessage(t("register.account-recovery-successful"));
          if (getTokenInfo()) await logout();
          startAtLogin(email);
          showGeneralDialog({
            icon: <DialogPicture src={picture} />,
            title: t("register.account-recovery-successful"),
            message: t("register.text-account-recovery-successful"),
            okText: t("login.login-button"),
          });
        },
        {
          ...verificationRefusals(stay),
          "invalid-verification-request": () =>
            showVerifyFailed({ message: t("register.otp-expired"), okText: t("base.agree") }),
        },
      ),
    );
}
