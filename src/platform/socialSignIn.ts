import { browserSocialServices } from "./browserSocialSignIn.ts";
import { isPhone, platform } from "./platform.ts";

/** What a service vouches for its user with: a code or a token, whichever it gives, and a name if only the app is told. */
export interface SocialCredential {
  readonly code: string | null;
  readonly token: string | null;
  readonly fullname: string | null;
}

/** Gives nothing when the user leaves the service's page, and fails when the service does. */
type SignIn = () => Promise<SocialCredential | undefined>;

export interface SocialServices {
  signInWithFacebook: SignIn;
  signInWithApple: SignIn;
  signInWithZalo: SignIn;
  /** Does nothing when nobody is signed in there. */
  signOutOfFacebook(): Promise<void>;
  signOutOfZalo(): Promise<void>;
}

/**
 * The phone's shell has no plugin for these services yet. Once it has, the module that wraps it is imported here, on
 * first use.
 */
async function phoneSocialServices(): Promise<SocialServices> {
  const signIn: SignIn = () => Promise.reject(new Error("This phone's shell can't ask the service"));
  const signOut = () => Promise.resolve();
  return {
    signInWithFacebook: signIn,
    signInWithApple: signIn,
    signInWithZalo: signIn,
    signOutOfFacebook: signOut,
    signOutOfZalo: signOut,
  };
}

// A browser lets a page open only straight after a tap, so there nothing may be loaded first.
const services = async () => (isPhone ? phoneSocialServices() : browserSocialServices);

export const signInWithFacebook: SignIn = async () => (await services()).signInWithFacebook();
export const signInWithApple: SignIn = async () => (await services()).signInWithApple();
export const signInWithZalo: SignIn = async () => (await services()).signInWithZalo();
export const signOutOfFacebook = async (): Promise<void> => (await services()).signOutOfFacebook();
export const signOutOfZalo = async (): Promise<void> => (await services()).signOutOfZalo();

/** Whoever signs in next is asked who they are. */
export async function signOutOfSocialServices(): Promise<void> {
  await Promise.all([signOutOfFacebook(), signOutOfZalo()]);
}

/** Every iPhone that runs the app can sign in with Apple. Android has no such service of its own. */
export const offersApple = platform !== "android";
