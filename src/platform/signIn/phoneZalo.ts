import * as s from "../../core/schema.ts";
import { send } from "../../core/server/transport.ts";
import { settings } from "../../core/settings.ts";
import { platform } from "../platform.ts";
import { proofKey } from "./proofKey.ts";
import { askSignInPage } from "./signInPage.ts";
import type { SocialCredential } from "./socialCredential.ts";

/** What else comes with it differs from what other services send, and nobody needs it. */
const Answer = s.object({ access_token: s.string });

function zaloSettings() {
  const { zalo } = settings;
  if (!zalo) throw new Error("No ids for Zalo in the settings");
  return zalo;
}

/** Nothing when the user leaves Zalo's page, or refuses there. */
async function askForCode(more: Readonly<Record<string, string>> = {}): Promise<string | undefined> {
  const { app_id, authorization_url, redirect_url } = zaloSettings();
  const answer = await askSignInPage(authorization_url, redirect_url, { app_id, ...more });
  return answer?.get("code") ?? undefined;
}

/** The server gets Zalo's token itself, with the code that Zalo's page leads back with. */
export async function linkZalo(): Promise<SocialCredential | undefined> {
  const code = await askForCode();
  return code ? { code, token: null, fullname: null } : undefined;
}

/** An iPhone gets the token itself, unless Zalo gives it only for a secret key, which no phone may hold. */
export async function signInWithZalo(): Promise<SocialCredential | undefined> {
  const { app_id, token_url: url } = zaloSettings();
  if (platform !== "ios" || !url) return linkZalo();
  const { verifier, challenge } = await proofKey();
  const code = await askForCode({ code_challenge: challenge, code_challenge_method: "S256" });
  if (!code) return undefined;

  const asked = { app_id, code, code_verifier: verifier, grant_type: "authorization_code" };
  const headers = { "Content-Type": "application/x-www-form-urlencoded" };
  const { text } = await send({ method: "POST", url, headers, body: new URLSearchParams(asked).toString() });
  // The server tells by the empty code that the token is to be asked.
  return { code: "", token: Answer.read(JSON.parse(text)).access_token, fullname: null };
}
