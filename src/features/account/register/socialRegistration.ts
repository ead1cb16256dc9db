import { untilDone } from "../../../core/timing/untilDone.ts";
import { AuthClient } from "../AuthClient.ts";
import type { SocialNewcomer } from "../records.ts";
import { saveTokenAndGoHome } from "../saveTokenAndGoHome.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { onceByRefusal } from "../steps/onceByRefusal.ts";

/**
 * Registers somebody by their social account, and signs them in. The code is that of another address, for those whose
 * own belongs to another account. When only signing in fails, only that is repeated. So it is when an answer got lost, and
 * the server refuses to register them twice.
 */
export function socialRegistration(
  { registerToken, signIn }: SocialNewcomer,
  code?: SentCode,
): (fullname: string) => Promise<void> {
  const registerOnce = onceByRefusal();
  const register = untilDone((fullname: string) =>
    registerOnce(
      () => AuthClient.registerSocial(registerToken, code?.email ?? null, fullname, code?.requestId ?? null),
      signIn,
    ),
  );
  return async (fullname) => saveTokenAndGoHome(await register(fullname));
}
