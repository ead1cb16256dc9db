import { useCallback, useEffect, type ReactNode } from "react";
import IconClear from "~icons/tabler/circle-x";
import noCampaignPicture from "../../assets/images/empty/no_donate_target.svg";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../widgets/pages/NoDataWidget.tsx";
import { AddressSelectionBox } from "../address/AddressSelectionBox.tsx";
import { DonateTargetListItem } from "../campaign/cards/DonateTargetListItem.tsx";
import type { DonateTarget } from "../campaign/records.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { CategorySelectionBox } from "../situation/category/CategorySelectionBox.tsx";
import { CampaignSearch } from "./CampaignSearch.ts";
import { FilterSelectionBox } from "./FilterSelectionBox.tsx";
import type { SearchController } from "./SearchController.ts";
import { SortSelectionBox } from "./SortSelectionBox.tsx";

/** What sorts the campaigns and narrows them down. */
function Choices({ search }: { search: CampaignSearch }): ReactNode {
  const { sort, ownerIds, address, category } = useViewState(search, (state) => state);
  const resetOwners = () => ownerIds.length > 0 && search.change({ ownerIds: [] });
  return (
    <div className="flex shrink-0 gap-3 overflow-x-auto overscroll-x-contain px-4 py-4 no-scrollbar">
      <SortSelectionBox
        searchType={sort}
        onConfirm={(chosen = "LATEST_NEW") => search.change({ sort: chosen })}
        onReset={() => search.change({ sort: "LATEST_NEW" })}
      />
      <FilterSelectionBox
        accounts={search.owners}
        selectedIds={ownerIds}
        onConfirm={(ids) => search.change({ ownerIds: ids })}
        onReset={resetOwners}
        onSearch={(name) => search.searchOwners(name)}
      />
      <AddressSelectionBox address={address} onChanged={(chosen) => search.change({ address: chosen })} />
      <CategorySelectionBox category={category} onChanged={(chosen) => search.change({ category: chosen })} />
      {ownerIds.length > 0 && (
        <button
          type="button"
          onClick={resetOwners}
          className="text-body flex min-h-10 shrink-0 items-center gap-2 rounded-lg bg-peach px-3 text-required"
        >
          <IconClear className="size-5" />
          {t("base.clear")}
        </button>
      )}
    </div>
  );
}

/** Campaigns by name, in the order that one likes, narrowed by owner, area and cause. */
export function SearchDonateTarget({ controller }: { controller: SearchController }): ReactNode {
  const search = useOwnViewModel(() => new CampaignSearch(controller));
  const sort = useViewState(search, (state) => state.sort);
  const asksForNothing = useViewState(
    search,
    ({ keyword, ownerIds }) => keyword === undefined || (keyword === "" && ownerIds.length === 0),
  );
  useEffect(() => void search.owners.reload(), [search]);

  const drawCampaign = useCallback(
    (campaign: DonateTarget) => {
      const open = async () => {
        await openDonateTargetDetail({ donateTargetId: campaign.id });
        void search.owners.renew(); // its owner may be followed by now
      };
      return (
        <div className="px-4">
          <DonateTargetListItem data={campaign} searchType={sort} onTap={() => void open()} />
        </div>
      );
    },
    [search, sort],
  );

  return (
    <PagedListView
      list={search.found}
      onRefresh={() => search.owners.renew()}
      head={<Choices search={search} />}
      itemSize={136}
      lastWords={<div className="h-2 pb-safe" />}
      empty={
        asksForNothing ? (
          <NoDataWidget image={noCampaignPicture} text={t("search.no-result-found")} />
        ) : (
          <NothingFound />
        )
      }
    >
      {drawCampaign}
    </PagedListView>
  );
}
