import { SocialLogin, type SocialLoginError } from "@capgo/capacitor-social-login";
import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { settings } from "../../core/settings.ts";
import { platform } from "../platform.ts";
import { linkZalo, signInWithZalo } from "./phoneZalo.ts";
import { appleCredential } from "./socialCredential.ts";
import type { SocialServices } from "./socialSignIn.ts";

/** Facebook may remember somebody. Its code doesn't run for those who never sign in with it. */
const usesFacebook = preference("usesFacebook", s.boolean);

/** Tells the plugin how Facebook knows the app. */
async function prepareFacebook(): Promise<void> {
  const { facebook } = settings;
  if (!facebook) throw new Error("No ids for Facebook in the settings");
  usesFacebook.set(true);
  await SocialLogin.initialize({ facebook: { appId: facebook.app_id, clientToken: facebook.client_token } });
}

/** What Facebook gave the phone at an earlier sign-in, or at one that has just ended. */
async function heldFacebookToken(): Promise<string | undefined> {
  const held = await SocialLogin.getAuthorizationCode({ provider: "facebook" }).catch(() => undefined);
  return held?.accessToken;
}

/** Nothing when the user leaves the service's page. */
async function unlessLeft<Answer>(asking: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await asking;
  } catch (failure) {
    if ((failure as SocialLoginError).code === "USER_CANCELLED") return undefined;
    throw failure;
  }
}

function given(token: string | null | undefined): string {
  if (!token) throw new Error("The service gave no token");
  return token;
}

/** The phone's own ways to sign in, where it has them, and else the services' pages. */
export const phoneSocialServices: SocialServices = {
  async signInWithFacebook() {
    await prepareFacebook();
    const held = await heldFacebookToken();
    if (held) return { code: null, token: held, fullname: null };

    // Without this permission, Facebook gives iPhones a token that only tells who somebody is.
    if (platform === "ios") await SocialLogin.providerSpecificCall({ call: "facebook#requestTracking", options: {} });
    const options = { permissions: ["public_profile", "email"] };
    const answer = await unlessLeft(SocialLogin.login({ provider: "facebook", options }));
    if (!answer) return undefined;
    // On Android the plugin keeps the token to itself when another one came with it.
    const token = answer.result.accessToken?.token ?? (await heldFacebookToken());
    return { code: null, token: given(token), fullname: null };
  },

  async signInWithApple() {
    await SocialLogin.initialize({ apple: {} });
    const options = { scopes: ["email", "name"] };
    const answer = await unlessLeft(SocialLogin.login({ provider: "apple", options }));
    return answer && appleCredential(given(answer.result.idToken), answer.result.profile);
  },

  signInWithZalo,
  linkZalo,

  async signOutOfFacebook() {
    if (!usesFacebook.get()) return;
    await prepareFacebook();
    await SocialLogin.logout({ provider: "facebook" });
    usesFacebook.remove();
  },
};
