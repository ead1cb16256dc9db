import { BusinessException } from "../../../core/server/failures.ts";
import { getTokenInfo, TokenInfo } from "../../../core/server/session.ts";
import { logEvent } from "../../../platform/analytics/analytics.ts";
import { signOutOfSocialServices } from "../../../platform/signIn/socialSignIn.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../AuthClient.ts";
import type { LoginSocialResponse } from "../records.ts";
import { socialRegistration } from "../register/socialRegistration.ts";
import { openRegisterStepEmail, openRegisterStepFullname } from "../routes.ts";
import { saveTokenAndGoHome } from "../saveTokenAndGoHome.ts";
import { askSocialService, type SocialService } from "./askSocialService.ts";
import { showLoginLocked } from "./lockedAccount.tsx";

/** Services remember who signed in. Once a registration is left they ask again, in case it should be somebody else. */
async function forgetOnceLeft(registering: Promise<unknown>): Promise<void> {
  await registering;
  if (!getTokenInfo()) await signOutOfSocialServices();
}

/** Goes home with a known account, and otherwise registers it, asking for what the server doesn't know. */
async function checkLoginRegister(login: () => Promise<LoginSocialResponse>): Promise<void> {
  const { registered, registerData: known, ...tokens } = await login();
  if (registered) return saveTokenAndGoHome(TokenInfo.read(tokens));
  if (!known) throw new Error("Neither an account nor the data to register one");

  const signIn = async () => {
    try {
      const answer = await login();
      return answer.registered ? TokenInfo.read(answer) : undefined;
    } catch (failure) {
      if (failure instanceof BusinessException) return undefined; // some services vouch only once
      throw failure;
    }
  };
  const registerData = { ...known, signIn };
  if (registerData.emailExisted) {
    void forgetOnceLeft(openRegisterStepEmail({ registerData }));
  } else if (!registerData.fullname) {
    void forgetOnceLeft(openRegisterStepFullname({ registerData }));
  } else {
    await socialRegistration(registerData)(registerData.fullname);
  }
}

const METHODS: Record<SocialService, string> = {
  FACEBOOK: "loginWithFacebook",
  APPLE: "loginWithApple",
  ZALO: "loginWithZalo",
  TAVREK: "loginWithTavrek",
};

let asked = 0;

/** Any screen may call this: it shows its own waits and failures. Only the newest of several counts. */
export async function loginSocial(service: SocialService): Promise<void> {
  const mine = ++asked;
  logEvent("login", { method: METHODS[service] });
  // Only this service has a second event.
  if (service === "FACEBOOK") logEvent("add_payment_info");
  const credential = await askSocialService(service);
  if (!credential || mine !== asked) return;

  const { code, token, fullname } = credential;
  const isAccepted = await isDone(
    () => checkLoginRegister(() => unlessLeft(AuthClient.loginSocial(service, code, token, fullname))),
    { "account-locked": showLoginLocked },
  );
  if (!isAccepted) await signOutOfSocialServices();
}
