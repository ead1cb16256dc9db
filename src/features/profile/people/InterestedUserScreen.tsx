import { useEffect, type ReactNode } from "react";
import noFollowPicture from "../../../assets/images/empty/no_follow_yet.svg";
import { useViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { userProfileViewModelProvider } from "../UserProfileViewModel.ts";
import { interestedInd, interestedOrg } from "./followLists.ts";
import { PeopleList } from "./PeopleList.tsx";

function InterestedUserTabView({ from }: { from: typeof interestedOrg }): ReactNode {
  const empty = <NoDataWidget image={noFollowPicture} text={t("follow-list.account-you-might-care")} />;
  return <PeopleList list={useFreshList(from)} empty={empty} />;
}

/** Organisations and people that the user may want to follow. */
export default function InterestedUserScreen(): ReactNode {
  const profile = useViewModel(userProfileViewModelProvider);
  useEffect(() => void profile.loadProfile(), [profile]);
  return (
    <>
      <MAppBar title={t("notification.people-may-you-care")} />
      <TabPages titles={[t("account_raking.organization"), t("account_raking.personal")]}>
        <InterestedUserTabView from={interestedOrg} />
        <InterestedUserTabView from={interestedInd} />
      </TabPages>
    </>
  );
}
