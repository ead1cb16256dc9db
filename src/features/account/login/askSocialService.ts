import type { SocialProvier } from "../../../core/enumerations.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import type { SocialCredential } from "../../../platform/signIn/socialCredential.ts";
import {
  linkZalo,
  signInWithApple,
  signInWithFacebook,
  signInWithZalo,
} from "../../../platform/signIn/socialSignIn.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { openTavrekLogin } from "../routes.ts";

export type SocialService = Exclude<SocialProvier, "EMAIL">;

async function askBank(): Promise<SocialCredential | undefined> {
  const token = await openTavrekLogin<string>();
  return token === undefined ? undefined : { code: null, token, fullname: null };
}

type Ask = Readonly<Record<SocialService, () => Promise<SocialCredential | undefined>>>;

const toSignIn: Ask = {
  FACEBOOK: signInWithFacebook,
  ZALO: signInWithZalo,
  APPLE: signInWithApple,
  TAVREK: askBank,
};

/** How the services are asked on behalf of somebody who is signed in already. */
export const toLink: Ask = { ...toSignIn, ZALO: linkZalo };

/** Asks a service who somebody is. Gives nothing when they leave its page, nor when it fails, which they are told. */
export async function askSocialService(service: SocialService, ask = toSignIn): Promise<SocialCredential | undefined> {
  const session = sessionNumber();
  try {
    const credential = await ask[service]();
    return session === sessionNumber() ? credential : undefined;
  } catch (failure) {
    showFailure(failure);
    return undefined;
  }
}
