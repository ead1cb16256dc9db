import { signInWithApple } from "./appleSignIn.ts";
import { signInWithFacebook, signOutOfFacebook } from "./phoneFacebook.ts";
import { linkZalo, signInWithZalo } from "./phoneZalo.ts";
import type { SocialServices } from "./socialSignIn.ts";

type SignIn = SocialServices["signInWithApple"];

/** Phones take a moment to show a service's page. Who taps again meanwhile is asked once. */
function once(signIn: SignIn): SignIn {
  let asking: ReturnType<SignIn> | undefined;
  return () => (asking ??= signIn().finally(() => (asking = undefined)));
}

/** The phone's own ways to sign in, where it has them, and else the services' pages. */
export const phoneSocialServices: SocialServices = {
  signInWithFacebook: once(signInWithFacebook),
  signInWithApple: once(signInWithApple),
  signInWithZalo: once(signInWithZalo),
  linkZalo: once(linkZalo),
  signOutOfFacebook,
};
