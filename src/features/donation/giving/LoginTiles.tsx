import type { ReactNode } from "react";
import facebook from "../../../assets/images/brands/facebook.svg";
import tavrek from "../../../assets/images/brands/tavrek.svg";
import zalo from "../../../assets/images/brands/zalo.svg";
import { t } from "../../../core/texts.ts";
import { loginWithFacebook, loginWithTavrek, loginWithZalo } from "../../account/login/socialLogin.ts";

const SERVICES = [
  { name: "Facebook", picture: facebook, login: loginWithFacebook },
  { name: "Zalo", picture: zalo, login: loginWithZalo },
  { name: "Tavrek", picture: tavrek, login: loginWithTavrek },
];

/** Signs in who would rather give under their own account. */
export function LoginTiles(): ReactNode {
  return (
    <>
      <p className="text-headline-small text-center">{t("donation.or-login-with")}</p>
      <div className="grid grid-cols-3 gap-4">
        {SERVICES.map(({ name, picture, login }) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            onClick={() => void login()}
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
