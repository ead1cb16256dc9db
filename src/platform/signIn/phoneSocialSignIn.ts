import { signInWithApple } from "./appleSignIn.ts";
import { signInWithFacebook, signOutOfFacebook } from "./phoneFacebook.ts";
import { linkZalo, signInWithZalo } from "./phoneZalo.ts";
import type { SocialServices } from "./socialSignIn.ts";

type SignIn = SocialServices["signInWithApple"];

/** For so many milliseconds a service's page can be on its way, while whoever taps again still reaches the app. */
const COMING = 1000;

/** Who taps twice is asked once. */
function once(signIn: SignIn): SignIn {
  let asking: ReturnType<SignIn> | undefined;
  const forget = () => void (asking = undefined);
  return () => {
    setTimeout(forget, COMING);
    return (asking ??= signIn().finally(forget));
  };
}

/** The phone's own ways to sign in, where it has them, and else the services' pages. */
export const phoneSocialServices: SocialServices = {
  signInWithFacebook: once(signInWithFacebook),
  signInWithApple: once(signInWithApple),
  signInWithZalo: once(signInWithZalo),
  linkZalo: once(linkZalo),
  signOutOfFacebook,
};
