/*
 * Last page of a registration by e-mail. The password step receives a function that makes the
 * account from the address, the name and the request of the verified code, and it gives back the
 * tokens. These are saved first; then a greeting appears, and the main menu opens from its button.
 */
import type { ReactNode } from "react";
import picture from "../../../assets/images/popups/success_popup.svg";
import { openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { Terms } from "../login/Terms.tsx";
import { saveToken } from "../saveTokenAndGoHome.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { PasswordStep } from "../steps/PasswordStep.tsx";
import { backToRegisterEmail } from "../toLogin.ts";
import { LoginLink } from "./LoginLink.tsx";
import { registering } from "./registering.ts";

interface Props extends SentCode {
  readonly fullname: string;
}

function welcome(): void {
  showGeneralDialog({
    icon: <DialogPicture src={picture} />,
    title: t("register.register-success"),
    message: t("register.thank-for-register"),
    okText: t("base.start"),
    onOk: (close) => {
      close();
      openMainMenu({ isFromLogin: true });
    },
  });
}

/** Registers by e-mail, with the last thing that is missing. */
export default function RegisterStepPassword({ email, requestId, fullname }: Props): ReactNode {
  return (
    <PasswordStep
      email={email}
      create={registering(email, fullname.trim(), requestId)}
      onCreated={async (tokens) => {
        // Has to stand before the saving, which would put these late tokens in place of the
        // session that is already there.
        if (getTokenInfo()) return; // who no longer waited for it has signed in otherwise
        // Saves without going home, since the main menu should wait for the button of the
        // greeting. The profile is also asked for in here, before the greeting shows.
        await saveToken(tokens, email);
        welcome();
      }}
      startAgain={backToRegisterEmail}
      footer={<LoginLink />}
    >
      <Terms />
    </PasswordStep>
  );
}
