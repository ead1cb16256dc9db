import { useCallback, type ReactNode } from "react";
import noCampaignPicture from "../../assets/images/empty/no_donate_target.svg";
import noKeywordPicture from "../../assets/images/empty/no_result_yet.svg";
import { matchesSearch } from "../../core/formats/search.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { SearchCover } from "../../widgets/bars/SearchCover.tsx";
import { TabPages } from "../../widgets/bars/TabPages.tsx";
import { useSearchMode } from "../../widgets/bars/useSearchMode.ts";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { useFreshList } from "../../widgets/lists/useFreshList.ts";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { donateTargetListProvider } from "./CampaignList.ts";
import { DonateTargetListItem } from "./cards/DonateTargetListItem.tsx";
import type { DonateTargetStatus } from "./enumerations.ts";
import type { DonateTarget } from "./records.ts";
import { openDonateTargetDetail } from "./routes.ts";

interface RowsProps {
  readonly list: PagedList<DonateTarget>;
  readonly filter?: (campaign: DonateTarget) => boolean;
  readonly empty: ReactNode;
}

const drawCampaign = (campaign: DonateTarget, index: number) => (
  <div className={index === 0 ? "px-4 pt-4" : "px-4"}>
    <DonateTargetListItem data={campaign} onTap={({ id }) => void openDonateTargetDetail({ donateTargetId: id })} />
  </div>
);

function Campaigns({ list, filter, empty }: RowsProps): ReactNode {
  return (
    <PagedListView
      list={list}
      filter={filter}
      itemSize={136}
      lastWords={<div className="h-2 pb-safe" />}
      empty={<div className="pt-12">{empty}</div>}
    >
      {drawCampaign}
    </PagedListView>
  );
}

/** Those whose name holds the keyword. The device finds them itself; only their number asks for further pages. */
function FoundCampaigns({ list, keyword }: { list: PagedList<DonateTarget>; keyword: string }): ReactNode {
  const filter = useCallback(({ name }: DonateTarget) => matchesSearch(name, keyword), [keyword]);
  return <Campaigns list={list} filter={filter} empty={<NoDataWidget text={t("base.empty-list-bank")} />} />;
}

interface TabProps {
  readonly userId: string;
  readonly status: DonateTargetStatus;
  readonly isSearching: boolean;
  readonly keyword: string | undefined;
}

function ListDonateTargetTabView({ userId, status, isSearching, keyword }: TabProps): ReactNode {
  const list = useFreshList(donateTargetListProvider({ userId, status }));
  const found =
    keyword === undefined ? (
      <NoDataWidget image={noKeywordPicture} text={t("donation.search-donate-target-hint")} />
    ) : (
      <FoundCampaigns list={list} keyword={keyword} />
    );
  return (
    <SearchCover found={isSearching && found}>
      <Campaigns list={list} empty={<NoDataWidget image={noCampaignPicture} text={t("donation.no-donate-target")} />} />
    </SearchCover>
  );
}

/** All campaigns of a user: those that run, and on another tab those that no longer do. */
export default function ListDonateTargetScreen({ userId }: { userId: string }): ReactNode {
  const search = useSearchMode();
  const { isSearching, keyword } = search;
  return (
    <>
      <MAppBar title={t("donation.list-donate-target")} enableSearch {...search} />
      <TabPages titles={[t("donation.on-going"), t("donation.completed")]}>
        {(["ON_GOING", "UNAVAILABLE"] as const).map((status) => (
          <ListDonateTargetTabView
            key={status}
            userId={userId}
            status={status}
            isSearching={isSearching}
            keyword={keyword}
          />
        ))}
      </TabPages>
    </>
  );
}
