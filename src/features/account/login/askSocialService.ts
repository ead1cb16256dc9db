import type { SocialProvier } from "../../../core/enumerations/accounts.ts";
import { sessionNumber } from "../../../core/session.ts";
import type { SocialCredential } from "../../../platform/socialCredential.ts";
import { signInWithApple, signInWithFacebook, signInWithZalo } from "../../../platform/socialSignIn.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { openTavrekLogin } from "../routes.ts";

export type SocialService = Exclude<SocialProvier, "EMAIL">;

async function askBank(): Promise<SocialCredential | undefined> {
  const token = await openTavrekLogin<string>();
  return token === undefined ? undefined : { code: null, token, fullname: null };
}

const ASK: Record<SocialService, () => Promise<SocialCredential | undefined>> = {
  FACEBOOK: signInWithFacebook,
  ZALO: signInWithZalo,
  APPLE: signInWithApple,
  TAVREK: askBank,
};

/** Asks a service who somebody is. Gives nothing when they leave its page, nor when it fails, which they are told. */
export async function askSocialService(service: SocialService): Promise<SocialCredential | undefined> {
  const session = sessionNumber();
  try {
    const credential = await ASK[service]();
    return session === sessionNumber() ? credential : undefined;
  } catch (failure) {
    showFailure(failure);
    return undefined;
  }
}
