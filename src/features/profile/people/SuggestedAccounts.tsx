import { useEffect, type ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { useUserLogged } from "../UserProfileViewModel.ts";

const MOST = 5;

/** A few of the home screen's popular accounts, for somebody who follows nobody yet. */
export function SuggestedAccounts(): ReactNode {
  const ownId = useUserLogged()?.id;
  const home = useViewModel(homeFeedViewModelProvider);
  const popular = useViewState(home, (state) => state.listPopularUser) ?? [];
  // Who comes here first is earlier than the home screen has asked for them.
  useEffect(() => {
    if (!home.state.listPopularUser?.length) void home.loadPopularUser();
  }, [home]);
  const accounts = popular.filter(({ id, blocked }) => id !== ownId && blocked === false).slice(0, MOST);
  return (
    <div className="mt-6 flex min-h-10.5 gap-2">
      {accounts.map(({ id, fullname, profilePhoto, verified }) => {
        const avatar = <CircleUserAvatar photo={profilePhoto} size={42} ringWidth={1.5} gap={0.5} plainRing />;
        return verified ? (
          <button key={id} type="button" aria-label={fullname} onClick={() => openUserPage({ userId: id })}>
            {avatar}
          </button>
        ) : (
          <span key={id}>{avatar}</span>
        );
      })}
    </div>
  );
}
