import { useEffect, type ReactNode } from "react";
import { Loaded } from "../../core/Loaded.ts";
import { useRecord } from "../../core/Records.ts";
import { t } from "../../core/texts.ts";
import { useOwnViewModel, useViewState } from "../../core/ViewModel.ts";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { OverlayAppBar } from "../../widgets/bars/OverlayAppBar.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { RowInfoItem } from "../../widgets/RowInfoItem.tsx";
import { openListDonateTarget } from "../campaign/routes.ts";
import { openBlockedAccount } from "../menu/routes.ts";
import { fullProfiles } from "../profile/follows.ts";
import { isDeleted, loadFullProfile } from "../profile/fullProfile.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { UserFullProfileWidget } from "./UserFullProfileWidget.tsx";

interface Props {
  readonly userId: string;
  /** Leaving the page of somebody who is blocked leads to the main frame, not to the page beneath. */
  readonly backToMainMenu?: boolean;
  /** Will ask the user to share the page; nothing opens it so yet. */
  readonly popUp?: boolean;
}

/** Somebody's page: who they are, and the way to their campaigns. */
export default function UserPageScreen({ userId, backToMainMenu = false }: Props): ReactNode {
  const model = useOwnViewModel(() => new Loaded(() => loadFullProfile(userId), fullProfiles.get(userId)));
  const { value, failure } = useViewState(model, (state) => state);
  const profile = useRecord(fullProfiles, value);
  const viewerId = useUserLogged()?.id;
  useEffect(() => void model.load(), [model]);

  const refresh = async () => {
    await model.load();
    if (model.state.failure !== undefined) showErrorMessage(t("base.fail_to_load"));
  };

  if (profile?.blocked) return openBlockedAccount.element({ backToMainMenu });

  const error = errorScreenType(failure);
  return (
    <ErrorScreenContainer
      type={profile && error !== "NOT_FOUND" ? undefined : error}
      onReload={() => void model.load()}
    >
      <RefreshArea onRefresh={refresh} className="isolate grow [--ring-inset:env(safe-area-inset-top)]">
        {profile ? (
          <>
            <UserFullProfileWidget profile={profile} isMyPage={profile.id === viewerId} />
            <div className="mt-6 h-2 shrink-0 bg-fill" />
            {profile.enableDonate && !isDeleted(profile) && (
              <div className="px-4 py-1">
                <RowInfoItem
                  title={t("donation.list-donate-target")}
                  value=""
                  showArrow
                  onTap={() => void openListDonateTarget({ userId: profile.id })}
                />
              </div>
            )}
            <div className="pb-safe" />
          </>
        ) : (
          <>
            <div className="aspect-10/7 bg-fill" />
            <LoadingIndicator />
          </>
        )}
      </RefreshArea>
      <div className="absolute inset-x-0 top-0">
        <OverlayAppBar />
      </div>
    </ErrorScreenContainer>
  );
}
