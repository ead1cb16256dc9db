import { BusinessException, isLost } from "../../../core/server/failures.ts";
import type { TokenInfo } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { AuthClient } from "../AuthClient.ts";
import { settingPassword } from "../steps/settingPassword.ts";
import { showVerifyFailed } from "../steps/verificationRefusals.tsx";
import { startAtLogin } from "../toLogin.ts";

/** What the server says to a second registration, as the first one has used up the code and taken the address. */
const REGISTERED = ["invalid-verification-request", "email-used"];

function tellMayBeRegistered(email: string): void {
  showVerifyFailed({
    title: t("register.may-be-registered-title"),
    message: t("register.may-be-registered"),
    okText: t("login.login-button"),
    onOk: (close) => {
      close();
      startAtLogin(email);
    },
  });
}

/** Makes an account with the password that it is given, which can be tried again. */
export function registering(
  email: string,
  fullname: string,
  requestId: string,
): (password: string) => Promise<TokenInfo> {
  const setPassword = settingPassword(email);
  /** The account may have one of these. */
  const lost = new Set<string>();
  return async (password) => {
    try {
      return await setPassword(password, () => AuthClient.registerEmail(email, fullname, password, requestId));
    } catch (failure) {
      if (isLost(failure)) lost.add(password);
      const hasOther = [...lost].some((each) => each !== password);
      if (!hasOther || !(failure instanceof BusinessException) || !REGISTERED.includes(failure.errorCode))
        throw failure;
      tellMayBeRegistered(email);
      throw new BusinessException(failure.message, failure.businessError, true);
    }
  };
}
