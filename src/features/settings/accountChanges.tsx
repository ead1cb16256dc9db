import failedPicture from "../../assets/images/popups/failed_popup.svg";
import questionPicture from "../../assets/images/popups/question_popup.svg";
import type { UserProfile } from "../../core/records/users.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../widgets/dialogs/DialogPicture.tsx";
import { ask, showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../account/AuthClient.ts";
import { deleteAccount } from "../account/changing/loginChanges.ts";
import { tellRecentlyChanged } from "../account/changing/tellRecentlyChanged.tsx";
import { lastLoginEmail } from "../account/lastLoginEmail.ts";
import { logout } from "../account/logout.ts";
import {
  openAddLoginMethodStepEmail,
  openChangeEmailAddress,
  openChangePassword,
  openChangeUserName,
} from "../account/routes.ts";

const question = { icon: <DialogPicture src={questionPicture} />, title: "base.need-help" };
const refusal = { icon: <DialogPicture src={failedPicture} />, title: "base.invalid-request" };

/** The address that the user signs in with. Other services tell theirs as well, but no password belongs to it. */
const loginEmail = ({ email, authenticationMethods }: UserProfile): string | null | undefined =>
  authenticationMethods?.includes("EMAIL") === false ? undefined : email;

/** Offers to add a login by e-mail, without which something can't be done. */
function askForEmail({ icon, title }: typeof question, message: string): void {
  showGeneralDialog({
    icon,
    title: t(title),
    message,
    cancelText: t("base.try-later"),
    okText: t("base.register-now"),
    onOk: (close) => {
      close();
      void openAddLoginMethodStepEmail();
    },
  });
}

export function changeEmail({ email }: UserProfile): void {
  if (email) void openChangeEmailAddress({ email });
  else askForEmail(question, t("user-settings.need-email"));
}

export function changePassword(userProfile: UserProfile): void {
  const email = loginEmail(userProfile);
  if (email) void openChangePassword({ email });
  else askForEmail(question, t("change-password.require-email"));
}

/** The server says whether a user name may be changed again already. Gives once the user has done so, or left. */
export async function changeUsername(userProfile: UserProfile): Promise<void> {
  const { username } = userProfile;
  if (!loginEmail(userProfile)) {
    askForEmail(refusal, t("change-username.email-user-only"));
    return;
  }
  const isAllowed = await isDone(
    async () => {
      if (username) await unlessLeft(AuthClient.checkUsername(username));
    },
    {
      "changed-username-recently": tellRecentlyChanged,
    },
  );
  if (isAllowed) await openChangeUserName({ userProfile });
}

export async function askToLogout(): Promise<void> {
  const isSure = await ask({
    title: t("base.are-you-sure"),
    titleStyle: "text-display-small text-18",
    message: t("login.notice_logout_message"),
    cancelText: t("base.cancel"),
    okText: t("user-settings.logout"),
  });
  if (isSure) await logout();
}

/** Ends the account for good, and the sign-in with it. */
export async function askToDeleteAccount(): Promise<void> {
  const isSure = await ask({
    title: t("user-settings.delete-account"),
    titleStyle: "text-display-small text-18",
    message: t("user-settings.delete-confirm-message"),
    cancelText: t("user-settings.delete-btn-cancel"),
    okText: t("user-settings.delete-btn-confirm"),
  });
  if (!isSure || !(await isDone(deleteAccount))) return;
  lastLoginEmail.remove(); // nobody signs in with it any more
  if (getTokenInfo()) await logout();
}
