import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { loginSocial } from "../../account/login/socialLogin.ts";
import { socialServices } from "../../account/login/socialServices.ts";

const SERVICES = socialServices.filter(({ service }) => service !== "APPLE");

/** Signs in who would rather give under their own account. */
export function LoginTiles(): ReactNode {
  return (
    <>
      <p className="text-headline-small text-center">{t("donation.or-login-with")}</p>
      <div className="grid auto-cols-fr grid-flow-col gap-4">
        {SERVICES.map(({ service, name, picture }) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            onClick={() => void loginSocial(service)}
            className="grid h-16 place-items-center rounded-xl bg-white ring-1 ring-divider ring-inset active:brightness-95"
          >
            {/* The mark fills two thirds of its drawing. */}
            <img src={picture} alt="" width={43} height={43} />
          </button>
        ))}
      </div>
    </>
  );
}
