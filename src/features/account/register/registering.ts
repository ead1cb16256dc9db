import type { TokenInfo } from "../../../core/server/session.ts";
import { AuthClient } from "../AuthClient.ts";
import { settingPassword } from "../steps/settingPassword.ts";

/** Makes an account with the password that it is given, which can be tried again. */
export function registering(
  email: string,
  fullname: string,
  requestId: string,
): (password: string) => Promise<TokenInfo> {
  const setPassword = settingPassword(email);
  return (password) => setPassword(password, () => AuthClient.registerEmail(email, fullname, password, requestId));
}
