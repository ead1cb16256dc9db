import { useEffect, useRef, useState, type ReactNode } from "react";
import searchPicture from "../../../assets/images/search_donation.svg";
import { Broadcast } from "../../../core/state/Broadcast.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { donateStatusText, type DonateStatus } from "../enumerations.ts";
import { DONATION_SIZE, drawDonation } from "./ItemDonation.tsx";
import { DonationHistory } from "./ownDonations.ts";

interface SearchProps {
  readonly status: DonateStatus;
  readonly keyword: string;
  /** Tells to which of them the user has come back. */
  readonly returned: Broadcast<DonateStatus>;
}

function FoundDonations({ status, keyword, returned }: SearchProps): ReactNode {
  const list = useOwnViewModel(() => new DonationHistory(status, keyword));
  useEffect(
    () => returned.sub((shown) => shown === status && !list.state.loading && void list.renew()),
    [list, status, returned],
  );
  return (
    <PagedListView
      list={list}
      itemSize={DONATION_SIZE}
      className="grow bg-fill"
      empty={<NothingFound />}
      lastWords={<div className="h-4 pb-safe" />}
    >
      {drawDonation[status]}
    </PagedListView>
  );
}

function Search({ keyword, ...search }: SearchProps): ReactNode {
  if (keyword) return <FoundDonations key={keyword} keyword={keyword} {...search} />;
  return <NoDataWidget image={searchPicture} text={t("my-donation.find-guide")} />;
}

const TABS: readonly DonateStatus[] = ["COMPLETED", "PENDING"];

/** Looks for one of the user's own donations, from the tab on which they were. */
export default function SearchMyDonationScreen({ tab }: { tab: number }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  const [returned] = useState(() => new Broadcast<DonateStatus>());
  /** A tab that shows for the first time loads by itself. */
  const seen = useRef(new Set([tab]));
  const turnTo = (index: number) => {
    if (seen.current.has(index)) returned.broadcast(TABS[index]!);
    seen.current.add(index);
  };
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={setKeyword} autofocus />
      <TabPages titles={TABS.map((status) => t(donateStatusText[status]))} initial={tab} onTurn={turnTo}>
        {TABS.map((status) => (
          <Search key={status} status={status} keyword={keyword?.trim() ?? ""} returned={returned} />
        ))}
      </TabPages>
    </>
  );
}
