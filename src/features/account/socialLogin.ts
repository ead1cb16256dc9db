/*
 * Signs in through a social service or the bank. Each exported login passes its own way of asking
 * to `loginSocial`, which sends the resulting credential to the server; the answer then leads
 * home, to a registration page or straight to a registration. The counter and the session number
 * serve to drop a credential that comes too late.
 */
import { decode } from "../../core/decode.ts";
import type { SocialProvier } from "../../core/enumerations/accounts.ts";
import { sessionNumber, TokenInfo } from "../../core/session.ts";
import type { SocialCredential } from "../../platform/socialCredential.ts";
import {
  signInWithApple,
  signInWithFacebook,
  signInWithZalo,
  signOutOfSocialServices,
} from "../../platform/socialSignIn.ts";
import { attempt } from "../../widgets/attempt.ts";
import { showFailure } from "../../widgets/errorDialogs.tsx";
import { AuthClient } from "./AuthClient.ts";
import { showLockedAccount } from "./loginRefusals.tsx";
import type { LoginSocialResponse } from "./records.ts";
import { openRegisterStepEmail, openRegisterStepFullname, openTavrekLogin } from "./routes.ts";
import { saveTokenAndGoHome } from "./saveTokenAndGoHome.ts";
import { socialRegistration } from "./socialRegistration.ts";

/** Goes home with a known account, and otherwise registers it, asking for what the server doesn't know. */
async function checkLoginRegister({ registered, registerData, ...tokens }: LoginSocialResponse): Promise<void> {
  if (registered) {
    await saveTokenAndGoHome(decode(TokenInfo, tokens));
  } else if (!registerData) {
    throw new Error("Neither an account nor the data to register one");
  } else if (registerData.emailExisted) {
    // Comes before the question of the name, because a taken address has to be replaced by another
    // one that is proved. If the name is missing too, the page for the code asks for it
    // afterwards.
    void openRegisterStepEmail({ registerData });
  } else if (!registerData.fullname) {
    void openRegisterStepFullname({ registerData });
  } else {
    // Awaited, unlike the opening of the pages above, so that a failure ends up in the `attempt`
    // around this call.
    await socialRegistration(registerData)(registerData.fullname);
  }
}

let asked = 0;

/** Any screen may call these: they show their own waits and failures. Only the newest of several counts. */
async function loginSocial(provider: SocialProvier, ask: () => Promise<SocialCredential | undefined>): Promise<void> {
  // Say a first call gets 1 and a second one gets 2 while the first still asks. When the first has
  // its credential, 1 is no longer equal to `asked`, and it ends without a word to the server.
  const mine = ++asked;
  const session = sessionNumber();
  let credential: SocialCredential | undefined;
  try {
    credential = await ask();
  } catch (failure) {
    // Asking happens outside `attempt`, so its failure is shown here. The credential stays
    // undefined, which ends the login at the next check.
    showFailure(failure);
  }
  // Nothing to send means that the user left or that the failure was shown. A changed session
  // number means that the session is another one than when the asking began.
  if (!credential || mine !== asked || session !== sessionNumber()) return;

  const { code, token, fullname } = credential;
  const isAccepted = await attempt(
    async () => {
      await checkLoginRegister(await AuthClient.loginSocial(provider, code, token, fullname));
      // Reached also when a registration page was merely opened, so the service stays signed in
      // while the user fills it in.
      return true;
    },
    { "account-locked": showLockedAccount },
  );
  // Services remember who signed in. The next time they ask again, in case it should be somebody else.
  if (!isAccepted) await signOutOfSocialServices();
}

async function askBank(): Promise<SocialCredential | undefined> {
  const token = await openTavrekLogin<string>();
  // The bank gives a token and nothing else. Leaving its page becomes undefined, which ends the
  // login silently.
  return token === undefined ? undefined : { code: null, token, fullname: null };
}

export const loginWithFacebook = (): Promise<void> => loginSocial("FACEBOOK", signInWithFacebook);
export const loginWithApple = (): Promise<void> => loginSocial("APPLE", signInWithApple);
export const loginWithZalo = (): Promise<void> => loginSocial("ZALO", signInWithZalo);
export const loginWithTavrek = (): Promise<void> => loginSocial("TAVREK", askBank);
