import { useEffect, useState, type ReactNode } from "react";
import noFollowPicture from "../../../assets/images/empty/no_follow_yet.svg";
import { useViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { newFollow } from "../follows.ts";
import { openSearchFollowList } from "../routes.ts";
import { userProfileViewModelProvider } from "../UserProfileViewModel.ts";
import { followerListProvider, followingListProvider } from "./followLists.ts";
import { FollowTabs } from "./FollowTabs.tsx";
import { PeopleList } from "./PeopleList.tsx";
import { SuggestedAccounts } from "./SuggestedAccounts.tsx";

function FollowingListTabView(): ReactNode {
  const list = useFreshList(followingListProvider);
  // Somebody may be followed from the other tab, or from a page that was opened from here.
  useEffect(
    () =>
      newFollow.sub((followed) => {
        if (!list.state.items?.some(({ id }) => id === followed)) void list.renew();
      }),
    [list],
  );
  return (
    <PeopleList
      list={list}
      empty={
        <NoDataWidget image={noFollowPicture} text={t("follow-list.account-you-might-care")}>
          <SuggestedAccounts />
        </NoDataWidget>
      }
    />
  );
}

function FollowerListTabView(): ReactNode {
  return (
    <PeopleList
      list={useFreshList(followerListProvider)}
      empty={<NoDataWidget image={noFollowPicture} text={t("follow-list.no-one-followed")} />}
    />
  );
}

/** Whom the user follows and, on another tab, who follows them. */
export default function FollowListScreen({ tab = 0 }: { tab?: number }): ReactNode {
  const [tapped, setTapped] = useState(tab);
  const profile = useViewModel(userProfileViewModelProvider);
  useEffect(() => void profile.loadProfile(), [profile]); // it may have been verified meanwhile

  return (
    <>
      <MAppBar
        title={t("follow-list.title")}
        enableSearch
        onSearchTap={() => void openSearchFollowList({ tab: tapped })}
      />
      <FollowTabs
        initial={tapped}
        onTap={setTapped}
        following={<FollowingListTabView />}
        follower={<FollowerListTabView />}
      />
    </>
  );
}
