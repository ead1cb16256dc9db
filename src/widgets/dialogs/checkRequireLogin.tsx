import requireLoginPicture from "../../assets/images/popups/popup_require_login.svg";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { ask } from "./dialogs.tsx";
import { Drawing } from "../pictures/Drawing.tsx";

let openLogin: () => Promise<unknown> = async () => undefined;

/** The sign-in page stands above everything that asks for it, so its opener is handed down at start-up. */
export function prepareLogin(open: () => Promise<unknown>): void {
  openLogin = open;
}

/** Offers to sign in, and ends when the user has done so, declined or left the sign-in page. */
export async function offerLogin(): Promise<void> {
  const isWanted = await ask({
    title: t("login.login-required-title"),
    titleStyle: "text-display-large text-18",
    message: t("login.login-required-desciption"),
    icon: <Drawing src={requireLoginPicture} width={200} height={150} />,
    topButtonText: t("login.another-time"),
    okText: t("login.login-or-register"),
    buttonWidth: 250,
    contentPadding: "px-4 pt-4.5 pb-6",
  });
  if (isWanted) await openLogin();
}

/** Whether the user has to sign in before they go on; it then offers to. */
export function checkRequireLogin(): boolean {
  if (getTokenInfo()) return false;
  void offerLogin();
  return true;
}
