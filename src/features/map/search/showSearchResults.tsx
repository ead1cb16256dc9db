import type { ReactNode } from "react";
import type { MapType } from "../../../core/enumerations/situations.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { asDialog } from "../../../widgets/dialogs/DialogFrame.tsx";
import { showDialogSearchMapEmpty } from "../../../widgets/dialogs/dialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { CampaignWidget } from "../cards/CampaignWidget.tsx";
import { SituationWidget } from "../cards/SituationWidget.tsx";
import { campaignMarkers, situationMarker, type LocationMarker } from "../LocationMarker.ts";
import { MapClient, type MapFilter } from "../MapClient.ts";

const PAGE = 20;

const idOf = ({ campaign, situation }: LocationMarker) => campaign?.id ?? situation?.id ?? "";

/** All that a search finds on a layer of the map. */
function resultsOf(type: MapType, filter: MapFilter): PagedList<LocationMarker, number> {
  const [campaigns, situations] = [
    MapClient.searchByDonateTarget(filter, PAGE),
    MapClient.searchByCircum(filter, PAGE),
  ];
  return new PagedList(async (cursor, left) => {
    if (type === "DONATE_TARGET") {
      const page = await campaigns(cursor, left);
      return { ...page, items: campaignMarkers(page.items) };
    }
    const page = await situations(cursor, left);
    return { ...page, items: page.items.map(situationMarker) };
  }, idOf);
}

const drawResult = ({ campaign, situation }: LocationMarker) => (
  <div className="px-4 py-2">
    {campaign && <CampaignWidget campaign={campaign} isUrgent={false} />}
    {situation && <SituationWidget situation={situation} />}
  </div>
);

/** Lies over the lower third of the map, and can be pulled up over nearly all of it. */
function SearchResults({ list: found }: { list: PagedList<LocationMarker, number> }): ReactNode {
  const route = useRoute();
  const list = useOwnViewModel(() => found);
  const total = useViewState(list, (state) => state.total) ?? 0;
  const title = `Kết quả tìm kiếm (${formatNumber(total)})`;
  return (
    <div {...asDialog(title)} className="flex h-[calc(100%-112px)] flex-col outline-none">
      <RefreshArea className="grow">
        {/* The part of the map that shows: a tap there leaves, as beside any other sheet. */}
        <button
          type="button"
          tabIndex={-1}
          aria-hidden
          className="h-[calc(65vh-112px)] shrink-0"
          onClick={() => route.close()}
        />
        <div className="flex grow flex-col rounded-t-2xl bg-white">
          <div className="sticky top-0 z-1 rounded-t-2xl bg-white px-4 pt-2 pb-1">
            <div className="mx-auto mb-3 h-1 w-16 rounded-lg bg-hint" />
            {total > 0 && <h2 className="text-display-small">{title}</h2>}
          </div>
          <PagedRows list={list} itemSize={190} lastWords={<div className="pb-safe" />}>
            {drawResult}
          </PagedRows>
        </div>
      </RefreshArea>
    </div>
  );
}

/** Lists what a search on the map finds, until the user closes it, or says that there is nothing. */
export async function showSearchResults(type: MapType, filter: MapFilter): Promise<void> {
  const list = resultsOf(type, filter);
  await whileLoading(() => list.reload());
  if (list.state.items?.length === 0) showDialogSearchMapEmpty();
  else await navigator.open(<SearchResults list={list} />, { kind: "sheet" }).result;
}
