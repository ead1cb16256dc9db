import { useState, type ReactNode } from "react";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { findBlocked } from "./blockedAccounts.ts";
import { BlockedPeople } from "./BlockedPeople.tsx";

function Found({ keyword, onUnblocked }: { keyword: string; onUnblocked: () => void }): ReactNode {
  const list = useOwnViewModel(() => findBlocked(keyword));
  return <BlockedPeople list={list} isSearch onUnblocked={onUnblocked} />;
}

/** Looks for somebody among those whom the signed-in user has blocked. */
export default function FindBlockedAccounts(): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  const name = keyword?.trim();
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={setKeyword} hintText={t("block-list.search")} autofocus />
      {name ? (
        <Found key={name} keyword={name} onUnblocked={() => setKeyword(undefined)} />
      ) : (
        <NoDataWidget image={noKeywordPicture} text={t("block-list.search-block-hint")} />
      )}
    </>
  );
}
