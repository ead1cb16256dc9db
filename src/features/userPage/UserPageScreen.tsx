import { useEffect, useEffectEvent, type ReactNode } from "react";
import type { UserFullProfile } from "../../core/records/users.ts";
import { LoadedForPage, type Loaded } from "../../core/state/Loaded.ts";
import { useRecord } from "../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { OverlayAppBar } from "../../widgets/bars/OverlayAppBar.tsx";
import { showSharePopUp } from "../../widgets/dialogs/showSharePopUp.tsx";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../widgets/pages/refreshPage.ts";
import { donationChange } from "../donation/donationChange.ts";
import { fullProfiles } from "../profile/follows.ts";
import { loadFullProfile } from "../profile/fullProfile.ts";
import { profilesAhead } from "../profile/profilesAhead.ts";
import { userLogged, userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { openAccountBlock } from "./routes.ts";
import { UserPageContent } from "./UserPageContent.tsx";

interface Props {
  /** An id, or the user name that a link gives. */
  readonly userId: string;
  /** Leaving the page of somebody who is blocked leads to the main frame, not to the page beneath. */
  readonly backToMainMenu?: boolean;
  /** Asks the user to share the page. */
  readonly popUp?: boolean;
  /** Opens it where their posts begin. */
  readonly atPosts?: boolean;
}

/** Somebody's page: who they are, what they raise money for, and what became of it. */
export default function UserPageScreen({
  userId,
  backToMainMenu = false,
  popUp = false,
  atPosts = false,
}: Props): ReactNode {
  const model = useOwnViewModel(() => {
    const ahead = profilesAhead.peek(userId);
    if (ahead) fullProfiles.keepUnknown([ahead]);
    const load = () => {
      const { value, hasArrived } = page.state;
      // Once it has arrived, the id stays, which a user name needn't.
      return loadFullProfile(hasArrived && value ? value.id : userId);
    };
    const page: Loaded<UserFullProfile> = new LoadedForPage(load, fullProfiles.get(ahead?.id ?? userId));
    return page;
  });
  const { value, failure } = useViewState(model, (state) => state);
  const profile = useRecord(fullProfiles, value);
  useEffect(() => void model.load(), [model]);
  useEffect(() => donationChange.sub(() => void model.load()), [model]); // the header counts donations

  const refresh = () => refreshPage(() => model.load(), model);

  const isKnown = profile !== undefined;
  const askToShare = useEffectEvent(() =>
    showSharePopUp({
      title: t("base.share-your-profile"),
      text: t("base.content-share-your-profile"),
      url: profile?.permalink,
      onShared: () => profile?.id === userLogged()?.id && userProfileViewModelProvider.read().toggleShowButtonShare(),
    }),
  );
  useEffect(() => {
    if (popUp && isKnown) askToShare();
  }, [popUp, isKnown]);

  if (profile?.blocked) return openAccountBlock.element({ backToMainMenu });

  // Who begins to take donations, or to collect on another account, has other blocks.
  const blocks = JSON.stringify([profile?.id, profile?.enableDonate, profile?.defaultBankAccount?.id]);
  return (
    <ErrorScreenContainer failure={failure} hasContent={isKnown} onReload={() => void model.load()}>
      {/* The keyboard comes first to what lies over the page. */}
      <div className="absolute inset-x-0 top-0 z-1">
        <OverlayAppBar />
      </div>
      {profile ? (
        <UserPageContent key={blocks} profile={profile} atPosts={atPosts} onRefresh={refresh} />
      ) : (
        <div className="flex grow flex-col">
          <div className="aspect-10/7 bg-fill" />
          <LoadingIndicator />
        </div>
      )}
    </ErrorScreenContainer>
  );
}
