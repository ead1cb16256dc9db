import * as s from "../../core/schema.ts";
import { settings } from "../../core/settings.ts";
import { appleCredential, type SocialCredential } from "./socialCredential.ts";
import type { SocialServices } from "./socialSignIn.ts";

const FacebookToken = s.object({ accessToken: s.string });
const AppleCredential = s.object({
  identityToken: s.string,
  familyName: s.nullish(s.string),
  givenName: s.nullish(s.string),
});
const ZaloCode = s.object({ oauthCode: s.string });

/** Opens a service's page in a window of its own. Gives nothing when that is closed without an answer. */
async function ask<Answer>(service: string, schema: s.Schema<Answer>): Promise<Answer | undefined> {
  const url = new URL(`${settings.api_server_url}/server/providers/${service}`);
  const page = open(url, service, "popup,width=390,height=720");
  if (!page) throw new Error("The browser doesn't let the page open");
  const done = new AbortController();
  const answer = await new Promise<unknown>((resolve) => {
    const hear = ({ source, origin, data }: MessageEvent<unknown>) => {
      if (source === page && origin === url.origin) resolve(data);
    };
    addEventListener("message", hear, { signal: done.signal });
    // A window doesn't tell that it was closed.
    const watch = setInterval(() => page.closed && resolve(undefined), 200);
    done.signal.addEventListener("abort", () => clearInterval(watch));
  });
  done.abort();
  page.close();
  return answer === undefined ? undefined : schema.read(answer);
}

/** Facebook stays signed in until somebody signs out of it. */
let facebookToken: string | undefined;

async function askZalo(): Promise<SocialCredential | undefined> {
  const answer = await ask("zalo", ZaloCode);
  return answer && { code: answer.oauthCode, token: null, fullname: null };
}

/** A browser asks the pages of the stand-in server. */
export const browserSocialServices: SocialServices = {
  async signInWithFacebook() {
    facebookToken ??= (await ask("facebook", FacebookToken))?.accessToken;
    return facebookToken === undefined ? undefined : { code: null, token: facebookToken, fullname: null };
  },

  async signInWithApple() {
    const credential = await ask("apple", AppleCredential);
    return credential && appleCredential(credential.identityToken, credential);
  },

  signInWithZalo: askZalo,
  linkZalo: askZalo,

  async signOutOfFacebook() {
    facebookToken = undefined;
  },
};
