import { useCallback, useMemo, type ReactNode } from "react";
import type { UserSimple } from "../../core/records/users.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { useFreshList } from "../../widgets/lists/useFreshList.ts";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { SectionHeading } from "../../widgets/texts/SectionHeading.tsx";
import { UserPortrait } from "../profile/cards/UserPortrait.tsx";
import { AccountSearch } from "./AccountSearch.ts";
import { openFoundAccount } from "./openFoundAccount.ts";
import { recentSearchesProvider } from "./recentSearches.ts";
import { openRecentSearch } from "./routes.ts";
import type { SearchController } from "./SearchController.ts";

/** So many of the recent searches stand here; a page of their own has them all. */
const RECENT = 21;

function open(user: UserSimple): void {
  if (getTokenInfo()) void recentSearchesProvider.read().remember(user.id);
  openFoundAccount(user);
}

const drawAccount = (user: UserSimple) => (
  <div className="flex justify-center pb-4">
    <UserPortrait photo={user.profilePhoto} size={60} name={user.fullname} onTap={() => open(user)} />
  </div>
);

const BOTTOM = <div className="h-4 pb-safe" />;

const GRID = { columns: 3, itemSize: 118, children: drawAccount };

function RecentAccounts(): ReactNode {
  const list = useFreshList(recentSearchesProvider);
  const items = useViewState(list, (state) => state.items);
  const first = useMemo(() => new Set(items?.slice(0, RECENT)), [items]);
  return (
    <PagedListView
      {...GRID}
      list={list}
      filter={useCallback((user: UserSimple) => first.has(user), [first])}
      linkTo={() => BOTTOM}
      lastWords={BOTTOM}
      head={
        <div className="px-4">
          <SectionHeading
            title={t("search.recent-search")}
            link={items?.length ? t("base.edit") : undefined}
            onTap={() => void openRecentSearch()}
          />
        </div>
      }
      empty={<NoDataWidget text={t("search.no-recent-searches")} />}
    />
  );
}

function FoundAccounts({ list }: { list: PagedList<UserSimple> }): ReactNode {
  return (
    <PagedListView
      {...GRID}
      list={list}
      head={<div className="h-5 shrink-0" />}
      lastWords={BOTTOM}
      empty={<NoDataWidget text={t("ranking.no-result-found")} />}
    />
  );
}

/** Accounts by name. While nothing is typed, the signed-in user finds those again whom they opened last. */
export function SearchAccount({ controller }: { controller: SearchController }): ReactNode {
  const search = useOwnViewModel(() => new AccountSearch(controller));
  const showsRecent = useViewState(search, (state) => state.showsRecent);
  return showsRecent ? <RecentAccounts /> : <FoundAccounts list={search.found} />;
}
