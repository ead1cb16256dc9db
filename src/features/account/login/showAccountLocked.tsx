import picture from "../../../assets/images/lock_popup.svg";
import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { openHotline } from "../../../widgets/support.ts";

/** Says that an account gets no one-time codes before the support has opened it again. */
export function showAccountLocked(): void {
  showGeneralDialog({
    icon: <Drawing src={picture} width={140} height={105} />,
    title: t("register.account-locked"),
    message: t("register.text-account-locked"),
    cancelText: t("change-password.later"),
    okText: t("register.contact-now"),
    onOk: (close) => {
      close();
      return openHotline();
    },
  });
}
