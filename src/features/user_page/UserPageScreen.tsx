import { useEffect, useRef, type ReactNode } from "react";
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
import { CampaignDonateCompanion } from "../companion/cards/CampaignDonateCompanion.tsx";
import type { CampaignCompanionModel } from "../companion/records.ts";
import { openBlockedAccount } from "../menu/routes.ts";
import { fullProfiles } from "../profile/follows.ts";
import { isDeleted, loadFullProfile } from "../profile/fullProfile.ts";
import { UserClient } from "../profile/UserClient.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { AccountWeekPart, type AccountWeekHandle } from "./AccountWeekPart.tsx";
import { UserFullProfileWidget } from "./UserFullProfileWidget.tsx";

interface Props {
  readonly userId: string;
  /** Leaving the page of somebody who is blocked leads to the main frame, not to the page beneath. */
  readonly backToMainMenu?: boolean;
  /** Will ask the user to share the page; nothing opens it so yet. */
  readonly popUp?: boolean;
}

/** So many campaigns that somebody accompanies are loaded with their page, which tells their number. */
const ACCOMPANIED = 10;

const loadAccompanied = async (userId: string) =>
  (await UserClient.getCampaigns(userId, "ACCOMPANYING", ACCOMPANIED)()).items;

/** Most people accompany none: only what is there takes its place. */
function Accompanied({ of, userId }: { of: Loaded<readonly CampaignCompanionModel[]>; userId: string }): ReactNode {
  const campaigns = useViewState(of, (state) => state.value);
  return campaigns && campaigns.length > 0 && <CampaignDonateCompanion userId={userId} campaigns={campaigns} />;
}

/** Somebody's page: who they are, and the way to their campaigns. */
export default function UserPageScreen({ userId, backToMainMenu = false }: Props): ReactNode {
  const model = useOwnViewModel(() => new Loaded(() => loadFullProfile(userId), fullProfiles.get(userId)));
  const { value, failure } = useViewState(model, (state) => state);
  const profile = useRecord(fullProfiles, value);
  const viewerId = useUserLogged()?.id;
  const accompanied = useOwnViewModel(() => new Loaded(() => loadAccompanied(userId)));
  const week = useRef<AccountWeekHandle>(null);
  useEffect(() => {
    void model.load();
    void accompanied.load();
  }, [model, accompanied]);

  const refresh = async () => {
    await Promise.all([model.load(), accompanied.load(), week.current?.refresh()]);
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
            {!isDeleted(profile) && <Accompanied of={accompanied} userId={profile.id} />}
            {profile.defaultBankAccount && !isDeleted(profile) && (
              <AccountWeekPart
                key={profile.defaultBankAccount.id}
                ref={week}
                bankAccountId={profile.defaultBankAccount.id}
                userId={profile.id}
                isMyPage={profile.id === viewerId}
              />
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
