/*
 * Signs in through a social service and then asks the server about the credential that came back.
 * The answer passes through one piece of state: "…" while waiting, then "left", "registered" or
 * the name of a new user. The bank's login uses the same output but yields a token directly.
 */
import { useState, type ReactNode } from "react";
import type { SocialProvier } from "../../src/core/enumerations.ts";
import { settings } from "../../src/core/settings.ts";
import { AuthClient } from "../../src/features/account/AuthClient.ts";
import { openTavrekLogin } from "../../src/features/account/routes.ts";
import {
  signInWithApple,
  signInWithFacebook,
  signInWithZalo,
  signOutOfSocialServices,
} from "../../src/platform/signIn/socialSignIn.ts";

// As in a deployment for phones; a browser needs no ids.
settings.facebook = { app_id: "12", client_token: "abc" };
// Set at module level, so the values are there before a button can be tapped.
settings.zalo = {
  app_id: "34",
  authorization_url: "https://zalo.example.org/permission",
  token_url: "https://zalo.example.org/token",
  redirect_url: "vn.quenara2.app://zalo",
};

/**
 * `as const` keeps each name a literal, which `tap` needs for its provider type; plain arrays
 * would widen it to string.
 */
const SERVICES = [
  ["FACEBOOK", signInWithFacebook],
  ["APPLE", signInWithApple],
  ["ZALO", signInWithZalo],
] as const;

/** Says who the server takes the user of each service for. */
export default function SocialSignIn(): ReactNode {
  const [answer, setAnswer] = useState("");
  async function signIn(provider: SocialProvier, ask: typeof signInWithZalo): Promise<string> {
    const credential = await ask();
    // No credential means that the user left the service, so the server isn't asked.
    if (!credential) return "left";
    const { code, token, fullname } = credential;
    const { registered, registerData } = await AuthClient.loginSocial(provider, code, token, fullname);
    // Somebody unknown to the server is shown by the name in its registration data.
    return registered ? "registered" : `new: ${registerData?.fullname}`;
  }
  function tap(provider: SocialProvier, ask: typeof signInWithZalo): void {
    setAnswer("…");
    void signIn(provider, ask).then(setAnswer);
  }
  function askBank(): void {
    setAnswer("…");
    // Only null or undefined reads as "left"; any other token is shown as it is.
    void openTavrekLogin<string>().then((token) => setAnswer(token ?? "left"));
  }
  return (
    <div className="flex flex-col items-start gap-4 p-4">
      {SERVICES.map(([provider, ask]) => (
        <button key={provider} onClick={() => tap(provider, ask)}>
          {provider}
        </button>
      ))}
      <button onClick={askBank}>bank</button>
      <button onClick={() => void signOutOfSocialServices()}>Sign out</button>
      <output>{answer}</output>
    </div>
  );
}
