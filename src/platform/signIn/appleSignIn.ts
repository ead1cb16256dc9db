import { registerPlugin } from "@capacitor/core";
import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { appleCredential, type SocialCredential } from "./socialCredential.ts";

/** Ours. Gives nothing when the user leaves it. */
const AppleSignIn = registerPlugin<{
  signIn(): Promise<{ user: string; token: string; familyName: string; givenName: string } | Record<string, never>>;
}>("AppleSignIn");

/** Stays until the sign-out: Apple tells the name only once, and the registration may need a second try. */
const appleName = preference("appleName", s.object({ user: s.string, fullname: s.string }));

export async function signInWithApple(): Promise<SocialCredential | undefined> {
  const { user, token, ...name } = await AppleSignIn.signIn();
  if (token === undefined) return undefined;
  const credential = appleCredential(token, name);
  if (credential.fullname !== null) appleName.set({ user, fullname: credential.fullname });
  const known = appleName.get();
  return known?.user === user ? { ...credential, fullname: known.fullname } : credential;
}
