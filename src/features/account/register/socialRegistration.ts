import { untilDone } from "../../../core/timing/untilDone.ts";
import { AuthClient } from "../AuthClient.ts";
import type { RegisterData } from "../records.ts";
import { saveTokenAndGoHome } from "../saveTokenAndGoHome.ts";
import type { SentCode } from "../steps/EmailForm.ts";

/**
 * Registers somebody by their social account, and signs them in. The code is that of another address, for those whose
 * own belongs to another account. When only signing in fails, only that is repeated.
 */
export function socialRegistration(
  { registerToken }: RegisterData,
  code?: SentCode,
): (fullname: string) => Promise<void> {
  const register = untilDone((fullname: string) =>
    AuthClient.registerSocial(registerToken, code?.email ?? null, fullname, code?.requestId ?? null),
  );
  return async (fullname) => saveTokenAndGoHome(await register(fullname));
}
