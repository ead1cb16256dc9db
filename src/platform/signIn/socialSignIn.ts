import type { SocialProvier } from "../../core/enumerations.ts";
import { logError } from "../../core/log.ts";
import { settings } from "../../core/settings.ts";
import { isPhone, platform } from "../platform.ts";
import { browserSocialServices } from "./browserSocialSignIn.ts";
import type { SocialCredential } from "./socialCredential.ts";

/** Gives nothing when the user leaves the service's page, and fails when the service does. */
type SignIn = () => Promise<SocialCredential | undefined>;

export interface SocialServices {
  signInWithFacebook: SignIn;
  signInWithApple: SignIn;
  signInWithZalo: SignIn;
  /** For an account of the app that exists already. The server takes nothing but a code there. */
  linkZalo: SignIn;
  /** Does nothing when nobody is signed in there. */
  signOutOfFacebook(): Promise<void>;
}

// A browser lets a page open only straight after a tap, so there nothing may be loaded first.
const services = async (): Promise<SocialServices> =>
  isPhone ? (await import("./phoneSocialSignIn.ts")).phoneSocialServices : browserSocialServices;

export const signInWithFacebook: SignIn = async () => (await services()).signInWithFacebook();
export const signInWithApple: SignIn = async () => (await services()).signInWithApple();
export const signInWithZalo: SignIn = async () => (await services()).signInWithZalo();
export const linkZalo: SignIn = async () => (await services()).linkZalo();

/**
 * Whoever signs in next is asked who they are, as all services but Facebook do by themselves. Its failure keeps nobody
 * from signing out.
 */
export async function signOutOfSocialServices(): Promise<void> {
  try {
    await (await services()).signOutOfFacebook();
  } catch (failure) {
    logError("Signing out of another service failed", failure);
  }
}

/**
 * Whether a service can tell here who somebody is. Every iPhone that runs the app can ask Apple, Android has no such
 * service of its own; the others have to know the app, which in a browser the stand-in server's do.
 */
export function isOffered(service: SocialProvier): boolean {
  if (service === "APPLE") return platform !== "android";
  if (service === "FACEBOOK") return !isPhone || settings.facebook !== undefined;
  return service !== "ZALO" || !isPhone || settings.zalo !== undefined;
}
