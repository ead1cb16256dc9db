import { useEffect, type ReactNode } from "react";
import { getTokenInfo } from "../../core/session.ts";
import { t } from "../../core/texts.ts";
import { useViewModel, useViewState } from "../../core/ViewModel.ts";
import { ErrorContent } from "../../widgets/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/errorScreenType.ts";
import { PrimaryButton } from "../../widgets/PrimaryButton.tsx";
import { openLogin } from "../account/routes.ts";
import { onCheckVersion } from "../home/announcements.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";

/** Stands in for the feed, which isn't written yet. */
export function HomeScreen(): ReactNode {
  const model = useViewModel(userProfileViewModelProvider);
  const { loading, userProfile, failure } = useViewState(model, (state) => state);
  const isSignedIn = getTokenInfo() !== undefined;
  const error = isSignedIn && !userProfile && !loading ? errorScreenType(failure) : undefined;
  useEffect(() => void onCheckVersion(), []);
  return (
    <div className="pt-safe flex grow flex-col items-center justify-center gap-6">
      <h1 className="text-title-medium text-24">{t("base.app-name")}</h1>
      {!isSignedIn && (
        <div className="w-50">
          <PrimaryButton text={t("login.login")} onPressed={() => openLogin()} />
        </div>
      )}
      {error && <ErrorContent type={error} onReload={() => void model.loadProfile()} />}
    </div>
  );
}
