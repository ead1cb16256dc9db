import { BusinessException } from "../../../core/server/failures.ts";
import type { TokenInfo } from "../../../core/server/session.ts";
import { AuthClient } from "../AuthClient.ts";

/**
 * Makes an account with the password that it is given, which can be tried again. When the answer to an earlier try was lost
 * on its way, the account may be there, and the server refuses to make it twice: then the password opens it.
 */
export function registering(
  email: string,
  fullname: string,
  requestId: string,
): (password: string) => Promise<TokenInfo> {
  let mayBeDone = false;
  return async (password) => {
    try {
      return await AuthClient.registerEmail(email, fullname, password, requestId);
    } catch (refusal) {
      if (!(refusal instanceof BusinessException)) mayBeDone = true;
      else if (mayBeDone)
        return AuthClient.loginEmail(email, password).catch((failure: unknown) => {
          throw failure instanceof BusinessException ? refusal : failure;
        });
      throw refusal;
    }
  };
}
