import { registerPlugin } from "@capacitor/core";
import { SocialLogin, type SocialLoginError } from "@capgo/capacitor-social-login";
import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { settings } from "../../core/settings.ts";
import { platform } from "../platform.ts";
import { appleCredential, type SocialCredential } from "./socialCredential.ts";
import type { SocialServices } from "./socialSignIn.ts";

const ZALO = { provider: "oauth2", providerId: "zalo" } as const;

/** Ours: shows a service's page, and gives the address that it leads back to. None when the user leaves it. */
const SignInPage = registerPlugin<{
  open(page: { url: string; redirectUrl: string }): Promise<{ address?: string }>;
}>("SignInPage");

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

function zaloSettings() {
  const { zalo } = settings;
  if (!zalo) throw new Error("No ids for Zalo in the settings");
  return zalo;
}

async function prepareZalo(): Promise<void> {
  const zalo = zaloSettings();
  await SocialLogin.initialize({
    oauth2: {
      [ZALO.providerId]: {
        appId: zalo.app_id,
        clientIdParamName: "app_id",
        authorizationBaseUrl: zalo.authorization_url,
        accessTokenEndpoint: zalo.token_url,
        redirectUrl: zalo.redirect_url,
      },
    },
  });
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

/** The server gets Zalo's token itself, with the code that Zalo's page leads back with. */
async function askZaloForCode(): Promise<SocialCredential | undefined> {
  const { app_id, authorization_url, redirect_url: redirectUrl } = zaloSettings();
  const state = crypto.randomUUID();
  const url = new URL(authorization_url);
  for (const [key, value] of Object.entries({ app_id, redirect_uri: redirectUrl, state }))
    url.searchParams.set(key, value);
  const { address } = await SignInPage.open({ url: url.href, redirectUrl });
  if (address === undefined) return undefined;
  const answer = new URL(address).searchParams;
  if (answer.get("state") !== state) throw new Error("Zalo answers what nobody has asked");
  const code = answer.get("code");
  return code ? { code, token: null, fullname: null } : undefined; // refused by the user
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

  async signInWithZalo() {
    if (platform === "android") return askZaloForCode();
    await prepareZalo();
    const options = { providerId: ZALO.providerId };
    const answer = await unlessLeft(SocialLogin.login({ provider: ZALO.provider, options }));
    // The server tells by the empty code that the token is to be asked.
    return answer && { code: "", token: given(answer.result.accessToken?.token), fullname: null };
  },

  linkZalo: askZaloForCode,

  async signOutOfFacebook() {
    if (!usesFacebook.get()) return;
    await prepareFacebook();
    await SocialLogin.logout({ provider: "facebook" });
    usesFacebook.remove();
  },

  async signOutOfZalo() {
    // Android keeps nothing of Zalo.
    if (platform === "ios" && settings.zalo) await SocialLogin.logout(ZALO);
  },
};
