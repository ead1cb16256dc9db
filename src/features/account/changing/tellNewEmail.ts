import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { showLinked } from "./loginMethods.tsx";

/** Shows and says that the account has another address. */
export function tellEmailChanged(email: string): void {
  const profile = userProfileViewModelProvider.read();
  profile.updateEmail(email);
  void profile.loadProfile();
  showSuccessMessage(t("change-email-address.text-success-chang-email", email));
}

/** The same of an account that had only social logins. */
export function tellEmailAdded(email: string): void {
  showLinked("EMAIL");
  showSuccessMessage(t("add-login-method.email-link-success"), { replaceText: [email] });
}
