import { useState, type ReactNode } from "react";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import type { UserSimple } from "../../../core/records/users.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { findFollowers, findFollowing } from "./followLists.ts";
import { FollowTabs } from "./FollowTabs.tsx";
import { PeopleList } from "./PeopleList.tsx";

interface FoundPeopleProps {
  readonly find: (keyword: string) => PagedList<UserSimple>;
  readonly keyword: string;
  readonly showMessage?: boolean;
}

function FoundPeople({ find, keyword, showMessage = false }: FoundPeopleProps): ReactNode {
  const list = useOwnViewModel(() => find(keyword));
  const empty = <NoDataWidget text={t("base.empty-list-bank")} />;
  return <PeopleList list={list} empty={empty} showMessage={showMessage} />;
}

/** Looks for somebody among those whom the user follows, or who follow them. */
export default function SearchFollowListScreen({ tab }: { tab: number }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  const name = keyword?.trim();
  const hint = <NoDataWidget image={noKeywordPicture} text={t("follow-list.search-follow-hint")} />;
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={setKeyword} autofocus />
      <FollowTabs
        initial={tab}
        following={name ? <FoundPeople key={name} find={findFollowing} keyword={name} /> : hint}
        follower={name ? <FoundPeople key={name} find={findFollowers} keyword={name} showMessage /> : hint}
      />
    </>
  );
}
