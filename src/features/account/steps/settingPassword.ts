import { BusinessException } from "../../../core/server/failures.ts";
import type { TokenInfo } from "../../../core/server/session.ts";
import { AuthClient } from "../AuthClient.ts";
import { onceByRefusal } from "./onceByRefusal.ts";

async function signInWith(email: string, password: string): Promise<TokenInfo | undefined> {
  try {
    return await AuthClient.loginEmail(email, password);
  } catch (failure) {
    if (failure instanceof BusinessException) return undefined;
    throw failure;
  }
}

/**
 * For what gives the account of an address a password, and can be tried again. When an answer was lost on its way, that
 * password may count already, and the server refuses to set it twice: then it opens the account. Others aren't tried, as
 * wrong sign-ins lead to a lock.
 */
export function settingPassword(
  email: string,
): <Answer>(password: string, set: () => Promise<Answer>) => Promise<Answer | TokenInfo> {
  const tries = new Map<string, ReturnType<typeof onceByRefusal>>();
  return <Answer>(password: string, set: () => Promise<Answer>) => {
    const setOnce = tries.get(password) ?? onceByRefusal();
    tries.set(password, setOnce);
    return setOnce<Answer | TokenInfo>(set, () => signInWith(email, password));
  };
}
