import { useState, type ReactNode } from "react";
import type { UserRanking } from "../../../core/records/users.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { TabBar } from "../../../widgets/bars/TabBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { openUserPage, openBlockedAccount } from "../../userPage/routes.ts";
import { UserPortrait } from "../cards/UserPortrait.tsx";
import { isBlocked } from "../follows.ts";
import { UserClient } from "../UserClient.ts";

/** The user types of the two tabs: organisations and persons. */
const TABS = [2, 1] as const;

interface RankingProps {
  readonly userType: 1 | 2;
  readonly keyword: string;
}

function Ranking({ userType, keyword }: RankingProps): ReactNode {
  const list = useOwnViewModel(
    () =>
      new PagedList<UserRanking>(async (cursor) => {
        const { list: items, nextPageId } = await UserClient.searchUserRanking(keyword, userType, cursor);
        return { items, next: nextPageId };
      }),
  );
  return (
    <PagedListView
      list={list}
      columns={3}
      itemSize={118}
      head={<div className="h-2 shrink-0" />}
      empty={<NoDataWidget text={t("ranking.no-result-found")} />}
    >
      {(user) => (
        <div className="flex justify-center py-2">
          <UserPortrait
            photo={user.profilePhoto}
            size={62}
            name={user.fullname}
            onTap={() =>
              isBlocked(user) ? openBlockedAccount() : openUserPage({ userId: user.id, backToMainMenu: true })
            }
          />
        </div>
      )}
    </PagedListView>
  );
}

/** The accounts that most people follow: organisations on one tab, persons on the other. */
export default function AllPopularUser(): ReactNode {
  const [keyword, setKeyword] = useState("");
  const [tab, setTab] = useState(0);
  const userType = TABS[tab]!;
  const name = keyword.trim();
  return (
    <>
      <SearchAppBar
        name={t("home.ranking")}
        keyword={keyword}
        onChangeKeyword={(changed = "") => setKeyword(changed)}
        hintText={t("block-list.search")}
      />
      <TabBar titles={[t("account_raking.organization"), t("account_raking.personal")]} current={tab} onTap={setTab} />
      <Ranking key={`${userType} ${name}`} userType={userType} keyword={name} />
    </>
  );
}
