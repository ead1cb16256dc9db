import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { userLogged, userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { lastLoginEmail } from "../saveTokenAndGoHome.ts";
import { CodeStep } from "../steps/CodeStep.tsx";
import type { SentCode } from "../steps/EmailForm.ts";
import { changingEmail } from "./loginChanges.ts";

/** Proves the new address and stores it. Closes with true when the account has it. */
export default function ChangeEmailAddressOTP(code: SentCode): ReactNode {
  const { email } = code;
  const route = useRoute<boolean>();
  const [change] = useState(() => changingEmail(code));
  const changeEmail = async () => {
    await change();
    // The old one no longer signs in; what is suggested may also be somebody else's.
    const old = userLogged()?.email;
    if (old && lastLoginEmail.get()?.toLowerCase() === old.toLowerCase()) lastLoginEmail.set(email);
    const profile = userProfileViewModelProvider.read();
    profile.updateEmail(email);
    void profile.loadProfile();
    route.close(true);
    showSuccessMessage(t("change-email-address.text-success-chang-email", email));
  };
  return <CodeStep type="UPDATE_EMAIL" {...code} onVerified={changeEmail} />;
}
