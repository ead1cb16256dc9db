import { once } from "../../../core/server/once.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { untilDone } from "../../../core/timing/untilDone.ts";
import { AuthClient } from "../AuthClient.ts";
import type { SocialNewcomer } from "../records.ts";
import { saveTokenAndGoHome } from "../saveTokenAndGoHome.ts";
import type { SentCode } from "../steps/EmailForm.ts";

/**
 * Registers somebody by their social account, and signs them in. The code is that of another address, for those whose
 * own belongs to another account. When only signing in fails, only that is repeated. When an answer got lost, signing in
 * also tells whether they are registered.
 */
export function socialRegistration(
  { registerToken, signIn }: SocialNewcomer,
  code?: SentCode,
): (fullname: string) => Promise<void> {
  const registerOnce = once();
  const register = untilDone((fullname: string) =>
    registerOnce(
      () => AuthClient.registerSocial(registerToken, code?.email ?? null, fullname, code?.requestId ?? null),
      { find: signIn, explainedBy: "any refusal" },
    ),
  );
  return async (fullname) => {
    const tokens = await register(fullname);
    // Who no longer waited for it may have signed in otherwise.
    if (!getTokenInfo()) await saveTokenAndGoHome(tokens);
  };
}
