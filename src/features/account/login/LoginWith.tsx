import type { ReactNode } from "react";
import { loginSocial } from "./socialLogin.ts";
import { socialServices } from "./socialServices.ts";

/** The other services whose account lets one in. */
export function LoginWith(): ReactNode {
  return (
    <div className="relative flex justify-center">
      {socialServices.map(({ service, name, picture }) => (
        <button
          key={name}
          type="button"
          aria-label={name}
          onClick={() => void loginSocial(service)}
          className="active:brightness-90"
        >
          <img src={picture} alt="" width={80} height={80} />
        </button>
      ))}
    </div>
  );
}
