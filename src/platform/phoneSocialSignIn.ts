import { SocialLogin, type SocialLoginError } from "@capgo/capacitor-social-login";
import { settings } from "../core/settings.ts";
import { platform } from "./platform.ts";
import { appleCredential } from "./socialCredential.ts";
import type { SocialServices } from "./socialSignIn.ts";

const ZALO = { provider: "oauth2", providerId: "zalo" } as const;

/** Tells the plugin how Facebook knows the app. False when this deployment has no ids. */
async function prepareFacebook(): Promise<boolean> {
  const { facebook } = settings;
  if (facebook)
    await SocialLogin.initialize({ facebook: { appId: facebook.app_id, clientToken: facebook.client_token } });
  return facebook !== undefined;
}

async function prepareZalo(): Promise<boolean> {
  const { zalo } = settings;
  if (zalo)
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
  return zalo !== undefined;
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
    if (!(await prepareFacebook())) throw new Error("No ids for Facebook in the settings");
    const held = await SocialLogin.getAuthorizationCode({ provider: "facebook" }).catch(() => undefined);
    if (held?.accessToken) return { code: null, token: held.accessToken, fullname: null };

    // Without this permission, Facebook gives iPhones a token that only tells who somebody is.
    if (platform === "ios") await SocialLogin.providerSpecificCall({ call: "facebook#requestTracking", options: {} });
    const options = { permissions: ["public_profile", "email"] };
    const answer = await unlessLeft(SocialLogin.login({ provider: "facebook", options }));
    return answer && { code: null, token: given(answer.result.accessToken?.token), fullname: null };
  },

  async signInWithApple() {
    await SocialLogin.initialize({ apple: {} });
    const options = { scopes: ["email", "name"] };
    const answer = await unlessLeft(SocialLogin.login({ provider: "apple", options }));
    return answer && appleCredential(given(answer.result.idToken), answer.result.profile);
  },

  async signInWithZalo() {
    if (!(await prepareZalo())) throw new Error("No ids for Zalo in the settings");
    const options = { providerId: ZALO.providerId };
    const answer = await unlessLeft(SocialLogin.login({ provider: ZALO.provider, options }));
    // The server tells by the empty code that the token is to be asked.
    return answer && { code: "", token: given(answer.result.accessToken?.token), fullname: null };
  },

  async signOutOfFacebook() {
    if (await prepareFacebook()) await SocialLogin.logout({ provider: "facebook" });
  },

  async signOutOfZalo() {
    if (await prepareZalo()) await SocialLogin.logout(ZALO);
  },
};
