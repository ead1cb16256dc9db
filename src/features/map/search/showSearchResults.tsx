import type { ReactElement, ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { asDialog } from "../../../widgets/dialogs/DialogFrame.tsx";
import { showDialogSearchMapEmpty } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import type { DonateTargetNullable } from "../../campaign/records.ts";
import { ShortCampaignList } from "../../campaign/ShortCampaignList.ts";
import type { Situation } from "../../situation/records.ts";
import { SituationList } from "../../situation/SituationList.ts";
import { CampaignWidget } from "../cards/CampaignWidget.tsx";
import { SituationWidget } from "../cards/SituationWidget.tsx";
import type { MapType } from "../enumerations.ts";
import { MapClient, type MapFilter } from "../MapClient.ts";

const PAGE = 20;

interface Props<Item> {
  readonly list: PagedList<Item, number>;
  readonly children: (item: Item) => ReactElement;
}

/** Lies over the lower third of the map, and can be pulled up over nearly all of it. */
function SearchResults<Item>({ list: found, children }: Props<Item>): ReactNode {
  const route = useRoute();
  const list = useOwnViewModel(() => found);
  const total = useViewState(list, (state) => state.total) ?? 0;
  // In every language, as the names of the categories are.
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
          <div className="sticky top-0 z-1 rounded-t-2xl bg-white px-4 pt-2 pb-4">
            <div className="mx-auto mb-3 h-1 w-16 rounded-lg bg-hint" />
            {total > 0 && <h2 className="text-display-small">{title}</h2>}
          </div>
          <PagedRows list={list} itemSize={190} lastWords={<div className="pb-safe" />}>
            {children}
          </PagedRows>
        </div>
      </RefreshArea>
    </div>
  );
}

async function show<Item>(list: PagedList<Item, number>, draw: (item: Item) => ReactElement): Promise<void> {
  const hasEnded = await isDone(() => unlessLeft(list.reload()));
  if (!hasEnded) return list.dispose();
  if (list.state.items?.length === 0) {
    list.dispose();
    showDialogSearchMapEmpty();
  } else {
    await navigator.open(<SearchResults list={list}>{draw}</SearchResults>, { kind: "sheet" }).result;
  }
}

const drawCampaign = (campaign: DonateTargetNullable) => (
  <div className="px-4 pb-6">
    <CampaignWidget campaign={campaign} isUrgent={false} />
  </div>
);

const drawSituation = (situation: Situation) => (
  <div className="px-4 pb-6">
    <SituationWidget situation={situation} />
  </div>
);

/** Lists what a search on the map finds, until the user closes it, or says that there is nothing. */
export function showSearchResults(type: MapType, filter: MapFilter): Promise<void> {
  return type === "DONATE_TARGET"
    ? show(new ShortCampaignList(MapClient.searchByDonateTarget(filter, PAGE)), drawCampaign)
    : show(new SituationList(() => MapClient.searchByCircum(filter, PAGE), { isFiltered: true }), drawSituation);
}
