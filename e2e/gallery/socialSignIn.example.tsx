import { useState, type ReactNode } from "react";
import { AuthClient } from "../../src/features/account/AuthClient.ts";
import type { SocialProvier } from "../../src/core/enumerations/accounts.ts";
import {
  signInWithApple,
  signInWithFacebook,
  signInWithZalo,
  signOutOfFacebook,
} from "../../src/platform/socialSignIn.ts";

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
    if (!credential) return "left";
    const { code, token, fullname } = credential;
    const { registered, registerData } = await AuthClient.loginSocial(provider, code, token, fullname);
    return registered ? "registered" : `new: ${registerData?.fullname}`;
  }
  function tap(provider: SocialProvier, ask: typeof signInWithZalo): void {
    setAnswer("…");
    void signIn(provider, ask).then(setAnswer);
  }
  return (
    <div className="flex flex-col items-start gap-4 p-4">
      {SERVICES.map(([provider, ask]) => (
        <button key={provider} onClick={() => tap(provider, ask)}>
          {provider}
        </button>
      ))}
      <button onClick={() => void signOutOfFacebook()}>Sign out</button>
      <output>{answer}</output>
    </div>
  );
}
