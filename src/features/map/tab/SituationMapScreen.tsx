import { useEffect, useEffectEvent, type ReactNode } from "react";
import IconSearch from "~icons/tabler/search";
import { useIsOnPage } from "../../../core/navigation/mainMenu.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { ClearButton } from "../../../widgets/fields/ClearButton.tsx";
import { MapView } from "../../../widgets/map/MapView.tsx";
import { useBackOnline } from "../../../widgets/pages/useBackOnline.ts";
import { mapTypeHintSearch } from "../enumerations.ts";
import { MyLocationButton } from "../MyLocationButton.tsx";
import { openSearchDonateTargetMap } from "../routes.ts";
import type { MapFound } from "../search/searchMap.ts";
import { AroundPill } from "./AroundPill.tsx";
import { CategoryChips } from "./CategoryChips.tsx";
import { LayerButtons } from "./LayerButtons.tsx";
import { MapMarkers } from "./MapMarkers.tsx";
import { searchText, SituationMapViewModel } from "./SituationMapViewModel.ts";

/** The map of the country, with who needs help and who collects for them. */
export default function SituationMapScreen(): ReactNode {
  const model = useOwnViewModel(() => new SituationMapViewModel());
  const { isSelectUrgent, isLoading, isSeeking, hasFailed, categoriesSelects } = useViewState(model, (state) => state);
  useBackOnline(hasFailed, () => void model.loadAgain({ isAwaited: false }));
  return (
    <div className="relative grow">
      <h1 className="sr-only">{t("base.map")}</h1>
      <Presence onChange={(isUserHere) => void model.turnTo(isUserHere)} />
      {/* Over the map, whose many markers the keyboard comes to last. */}
      <div className="pointer-events-none absolute inset-0 z-1 flex flex-col gap-2 pt-safe pb-4">
        <SearchBox model={model} />
        {/* It keeps its room, so that what is below stays beneath the thumb. */}
        <div className="h-12 shrink-0">
          {!isSelectUrgent && (
            <CategoryChips selectedIds={categoriesSelects} onSelect={(id) => model.onSelectCategory(id)} />
          )}
        </div>
        <div className="flex justify-end px-4">
          <LayerButtons model={model} />
        </div>
        {(isLoading || isSeeking) && (
          <div
            role="status"
            aria-label={t("base.loading")}
            className="mx-auto size-6 animate-spin rounded-full border-3 border-primary border-t-transparent"
          />
        )}
        <div className="mt-auto grid grid-cols-[1fr_auto_1fr] items-end gap-2 px-4">
          <div className="col-start-2">
            <AroundPill model={model} />
          </div>
          <div className="col-start-3 justify-self-end">
            <MyLocationButton onTap={() => model.clickMyLocation()} />
          </div>
        </div>
      </div>
      <MapView controller={model.map} label={t("base.map")}>
        <Ready onReady={() => void model.load()} />
        <MapMarkers model={model} />
      </MapView>
    </div>
  );
}

/** Tells whether the user is on the map's page. It draws nothing, so that no marker is looked at again for that. */
function Presence({ onChange }: { onChange: (isUserHere: boolean) => void }): ReactNode {
  const isUserHere = useIsOnPage();
  const tell = useEffectEvent(onChange);
  useEffect(() => tell(isUserHere), [isUserHere]);
  return null;
}

/** Tells that the map is there, so that it has a view to load for. */
function Ready({ onReady }: { onReady: () => void }): ReactNode {
  // oxlint-disable-next-line react/exhaustive-deps -- once
  useEffect(onReady, []);
  return null;
}

function SearchBox({ model }: { model: SituationMapViewModel }): ReactNode {
  const text = useViewState(model, searchText);
  const typeMap = useViewState(model, (state) => state.typeMap);
  const hint = t(mapTypeHintSearch[typeMap]);
  const search = async () => {
    const { categoriesSelects: categoryIds, isSelectUrgent: isUrgent } = model.state;
    const filter = { categoryIds, isUrgent, keyword: text };
    const found = await openSearchDonateTargetMap<MapFound>({ typeMap, filter });
    if (found?.marker) await model.receiveData(found.marker);
    else if (found) await model.receiveDataList(found.key ?? "");
  };
  return (
    <div className="pointer-events-auto mx-4 mt-2 flex h-12 shrink-0 items-center rounded-xl bg-white pr-3 shadow-md outline-primary has-[>:first-child:focus-visible]:outline-2">
      <button
        type="button"
        onClick={() => void search()}
        className="flex h-full min-w-0 grow items-center gap-3 px-4 text-left text-14 outline-none"
      >
        <IconSearch className="size-5 shrink-0 text-grey" />
        <span className={`truncate ${text ? "" : "text-grey"}`}>{text || hint}</span>
      </button>
      {text !== undefined && <ClearButton onTap={() => model.onClearSearch()} />}
    </div>
  );
}
