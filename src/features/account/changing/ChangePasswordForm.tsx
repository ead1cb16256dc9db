import successPicture from "../../../assets/images/popups/success_popup.svg";
import { isValidPassword } from "../../../core/formats/validation.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../AuthClient.ts";
import { logout } from "../logout.ts";
import { openForgotPasswordStep2 } from "../routes.ts";
import { isPasswordLikeEmail } from "../steps/PasswordForm.ts";
import { settingPassword } from "../steps/settingPassword.ts";
import { showTooManyCodes } from "../steps/showTooManyCodes.tsx";

interface Passwords {
  readonly oldPassword: string;
  readonly newPassword: string;
  readonly repeated: string;
}

/** With the new password one signs in anew. */
function showChanged(): void {
  showGeneralDialog({
    icon: <DialogPicture src={successPicture} />,
    title: t("change-password.success-title"),
    message: t("change-password.success-message"),
    okText: t("change-password.re-login"),
    onOk: logout,
  });
}

/** Gives the account of an e-mail address another password. */
export class ChangePasswordForm extends Form<Passwords> {
  private readonly email: string;
  private readonly setPassword: ReturnType<typeof settingPassword>;

  constructor(email: string) {
    super({
      checks: ({ oldPassword = "", newPassword = "", repeated = "" }) => {
        const isEasy = newPassword === oldPassword || isPasswordLikeEmail(newPassword, email);
        return [
          ["oldPassword", !oldPassword, t("change-password.oldpw-value-empty")],
          ["newPassword", !newPassword, t("change-password.newpw1-value-empty")],
          ["repeated", !repeated, t("change-password.invalid-newpw2")],
          ["newPassword", isEasy, t("change-password.new-loginpass-must-diff")],
          ["repeated", newPassword !== repeated, t("change-password.invalid-newpw2")],
          ["newPassword", !isValidPassword(newPassword), t("change-password.invalid-newpw1")],
        ];
      },
    });
    this.email = email;
    this.setPassword = settingPassword(email);
  }

  readonly changePassword = (): Promise<void> =>
    this.submit(({ oldPassword, newPassword }) =>
      attempt(
        async () => {
          await this.setPassword(newPassword, () => AuthClient.changePassword(oldPassword, newPassword));
          showChanged();
        },
        { "invalid-old-password": () => this.refuse("oldPassword", t("change-password.wrong-oldpw")) },
      ),
    );

  /** Proves the address with a one-time code instead of the old password. */
  readonly forgetPassword = (): Promise<void> =>
    attempt(
      async () => {
        const { requestId } = await unlessLeft(AuthClient.requestOtp(this.email, "RESET_PASSWORD"));
        void openForgotPasswordStep2({ email: this.email, requestId });
      },
      { "verification-max-send-otp": (seconds) => showTooManyCodes("RESET_PASSWORD", seconds) },
    );
}
