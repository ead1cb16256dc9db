import { registerPlugin } from "@capacitor/core";
import { settings } from "../../core/settings.ts";
import { platform } from "../platform.ts";
import { askSignInPage } from "./signInPage.ts";
import type { SocialCredential } from "./socialCredential.ts";

/** Ours, for Android: Facebook's own library. Gives no token when the user leaves its page. */
const Facebook = registerPlugin<{
  signIn(app: { appId: string; clientToken: string }): Promise<{ token?: string }>;
  signOut(): Promise<void>;
}>("Facebook");

async function askForToken(): Promise<string | undefined> {
  const { facebook } = settings;
  if (!facebook) throw new Error("No ids for Facebook in the settings");
  const { app_id: appId, client_token: clientToken } = facebook;
  if (platform === "android") return (await Facebook.signIn({ appId, clientToken })).token;

  // On iPhones, the library's token only tells who somebody is, unless they let themselves be tracked.
  const answer = await askSignInPage("https://www.facebook.com/dialog/oauth", `fb${appId}://authorize`, {
    client_id: appId,
    response_type: "token",
    scope: "public_profile,email",
  });
  if (!answer || answer.get("error") === "access_denied") return undefined;
  const token = answer.get("access_token");
  if (!token) throw new Error("Facebook gave no token");
  return token;
}

export async function signInWithFacebook(): Promise<SocialCredential | undefined> {
  const token = await askForToken();
  return token === undefined ? undefined : { code: null, token, fullname: null };
}

/** An iPhone's page keeps nothing. */
export async function signOutOfFacebook(): Promise<void> {
  if (platform === "android") await Facebook.signOut();
}
