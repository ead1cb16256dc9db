import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { BackButton } from "../../../widgets/bars/BackButton.tsx";
import { ClearButton } from "../../../widgets/fields/ClearButton.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { HeardEmpty } from "../../../widgets/lists/HeardEmpty.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { markerTypeIcon } from "../../situation/markerTypeIcon.ts";
import { mapTypeHintSearch, type MapType } from "../enumerations.ts";
import type { LocationMarker } from "../LocationMarker.ts";
import type { MapFilter } from "../MapClient.ts";
import type { TypedSearch } from "../TypedSearch.ts";
import { searchMap, type MapFound } from "./searchMap.ts";

interface Props {
  readonly typeMap: MapType;
  /** With what is searched at first. */
  readonly filter: MapFilter;
}

/** Finds campaigns or people in need on the map, and addresses, while one types. */
export default function SearchDonateTargetMapScreen({ typeMap, filter }: Props): ReactNode {
  const route = useRoute<MapFound>();
  const [text, setText] = useState(filter.keyword ?? "");
  const model = useOwnViewModel(() => searchMap(typeMap, filter));
  const change = (typed: string) => {
    setText(typed);
    model.search(typed);
  };
  return (
    <>
      <header className="flex shrink-0 items-center pt-safe pr-4">
        <h1 className="sr-only">{t(mapTypeHintSearch[typeMap])}</h1>
        <div className="flex w-14 justify-center">
          <BackButton />
        </div>
        <div className="grow py-2">
          <MTextFormField
            value={text}
            onChanged={change}
            hintText={t(mapTypeHintSearch[typeMap])}
            textInputAction="done"
            autofocus
            onFieldSubmitted={(key) => route.close({ key })}
            // The rows stay until the next letter.
            suffixIcon={text.trim() && <ClearButton onTap={() => setText("")} />}
          />
        </div>
      </header>
      <div className="flex min-h-0 grow flex-col overflow-y-auto pb-safe">
        <FoundMarkers model={model} onChoose={(marker) => route.close({ marker })} />
      </div>
    </>
  );
}

interface FoundProps {
  readonly model: TypedSearch<LocationMarker>;
  readonly onChoose: (marker: LocationMarker) => void;
}

function FoundMarkers({ model, onChoose }: FoundProps): ReactNode {
  const { value, loading, failure } = useViewState(model, (state) => state);
  const { items: markers = [], text } = value ?? {};
  const failed = errorScreenType(failure);
  if (failed) return <ErrorContent type={failed} onReload={() => void model.load()} />;
  return (
    <>
      <HeardEmpty>
        {markers.length === 0 && !loading && text && <NoDataWidget text={t("base.empty-list-bank")} />}
      </HeardEmpty>
      {markers.length === 0 && loading && <LoadingIndicator />}
      {/* What was found stays until the next answer, and only pales where that takes its time. */}
      <ul aria-busy={loading} className="transition-opacity aria-busy:opacity-50 aria-busy:delay-300">
        {markers.map((marker, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- the same address may be found twice
          <li key={index}>
            <MarkerRow marker={marker} onTap={() => onChoose(marker)} />
          </li>
        ))}
      </ul>
    </>
  );
}

function MarkerRow({ marker, onTap }: { marker: LocationMarker; onTap: () => void }): ReactNode {
  const { markerType, markerTitle, address } = marker;
  return (
    <button type="button" onClick={onTap} className="flex w-full items-center gap-3 px-4 text-left active:bg-fill">
      <span className="flex size-8 shrink-0 items-center justify-center overflow-hidden rounded-full bg-fill">
        <img src={markerTypeIcon[markerType]} alt="" className={markerType === "ADDRESS" ? "size-4" : "size-8"} />
      </span>
      <span className="min-w-0 grow border-b border-divider py-3">
        <span className="text-body line-clamp-2">{markerTitle}</span>
        {address && <span className="text-headline-small block truncate">{address}</span>}
      </span>
    </button>
  );
}
