import picture from "../../../assets/images/popups/lock_popup.svg";
import { formatPhoneNumber } from "../../../core/formats/phoneNumber.ts";
import { getConfig } from "../../../core/records/ConfigViewModel.ts";
import { t } from "../../../core/texts.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { callSupport } from "../../../widgets/support.ts";

// Only the support can open a locked account again.

/** Says that nobody can sign in to a locked account. */
export async function showLoginLocked(): Promise<void> {
  const config = await getConfig();
  showGeneralDialog({
    icon: <DialogPicture src={picture} />,
    title: t("login.account-locked-title"),
    message: t("login.account-locked"),
    replaceText: [formatPhoneNumber(config?.hotline)],
    cancelText: t("base.retry"),
    okText: t("base.contact-now"),
    onOk: callSupport,
  });
}

/** Says that no one-time codes are sent for a locked account. */
export function showCodesLocked(): void {
  showGeneralDialog({
    icon: <DialogPicture src={picture} />,
    title: t("register.account-locked"),
    message: t("register.text-account-locked"),
    cancelText: t("change-password.later"),
    okText: t("register.contact-now"),
    onOk: callSupport,
  });
}
