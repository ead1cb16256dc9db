import { useEffect, type ReactNode } from "react";
import type { SocialProvier } from "../../../core/enumerations.ts";
import { t } from "../../../core/texts.ts";
import { isOffered } from "../../../platform/signIn/socialSignIn.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { userProfileViewModelProvider, useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { loginMethodTitles, toggleLoginMethod } from "./loginMethods.tsx";

/** The ways in which the user can sign in. A switch moves when the server has accepted the change. */
export default function LoginMethodScreen(): ReactNode {
  const linked = useUserLogged()?.authenticationMethods ?? [];
  useEffect(() => void userProfileViewModelProvider.read().loadProfile(), []); // another phone may have changed them
  const methods = Object.keys(loginMethodTitles) as SocialProvier[];

  return (
    <>
      <MAppBar title={t("user-settings.login-method")} />
      <ul className="grow overflow-y-auto px-4">
        {methods
          .filter((method) => linked.includes(method) || isOffered(method))
          .map((method) => (
            <li key={method} className="border-b border-divider py-1">
              <MSwitchListTile
                title={t(loginMethodTitles[method])}
                value={linked.includes(method)}
                disabled={!isOffered(method)}
                onChanged={() => toggleLoginMethod(method)}
              />
            </li>
          ))}
      </ul>
    </>
  );
}
