import type { ReactNode } from "react";
import apple from "../../../assets/images/brands/apple.svg";
import facebook from "../../../assets/images/brands/facebook.svg";
import tavrek from "../../../assets/images/brands/tavrek.svg";
import zalo from "../../../assets/images/brands/zalo.svg";
import { offersApple } from "../../../platform/signIn/socialSignIn.ts";
import { loginWithApple, loginWithFacebook, loginWithTavrek, loginWithZalo } from "./socialLogin.ts";

const SERVICES = [
  { name: "Facebook", picture: facebook, login: loginWithFacebook },
  { name: "Zalo", picture: zalo, login: loginWithZalo },
  { name: "Tavrek", picture: tavrek, login: loginWithTavrek },
  ...(offersApple ? [{ name: "Apple", picture: apple, login: loginWithApple }] : []),
];

/** The other services whose account lets one in. */
export function LoginWith(): ReactNode {
  return (
    <div className="relative flex justify-center">
      {SERVICES.map(({ name, picture, login }) => (
        <button key={name} type="button" aria-label={name} onClick={login} className="active:brightness-90">
          <img src={picture} alt="" width={80} height={80} />
        </button>
      ))}
    </div>
  );
}
