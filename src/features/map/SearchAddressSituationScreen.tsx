import { useState, type ReactNode } from "react";
import IconMyLocation from "~icons/tabler/current-location";
import IconPlace from "~icons/tabler/map-pin";
import { formatAddress } from "../../core/formats/addresses.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { ClearButton } from "../../widgets/fields/ClearButton.tsx";
import { MTextFormField } from "../../widgets/fields/MTextFormField.tsx";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import type { Place } from "./Place.ts";
import { TypedSearch } from "./TypedSearch.ts";
import { VnpostClient } from "./VnpostClient.ts";

interface Props {
  /** What is searched at first. */
  readonly address?: string | null | undefined;
  readonly title?: string;
  readonly hintText?: string;
  /** Offers the place where the user is as well. */
  readonly showMyLocationChoice?: boolean;
}

/** What somebody chose: one of the places found, or where they are. */
export interface ChosenPlace {
  readonly place?: Place;
  readonly isUseMyLocation?: true;
}

/** Finds an address while it is typed. */
export default function SearchAddressSituationScreen({
  address,
  title = t("situation.address-situation"),
  hintText = t("situation.hint-address"),
  showMyLocationChoice = false,
}: Props): ReactNode {
  const route = useRoute<ChosenPlace>();
  const [text, setText] = useState(() => formatAddress(address) ?? "");
  const model = useOwnViewModel(() => new TypedSearch(text, VnpostClient.getPlaces));
  const change = (typed: string) => {
    setText(typed);
    model.search(typed);
  };
  return (
    <>
      <MAppBar title={title} />
      <div className="px-4 pb-4">
        <MTextFormField
          value={text}
          onChanged={change}
          hintText={hintText}
          textInputAction="search"
          autofocus
          suffixIcon={text && <ClearButton onTap={() => change("")} />}
        />
      </div>
      {showMyLocationChoice && (
        <button
          type="button"
          onClick={() => route.close({ isUseMyLocation: true })}
          className="text-body flex min-h-12 shrink-0 items-center gap-3 border-b-8 border-fill px-4 pb-2 text-left"
        >
          <IconMyLocation className="size-5 text-primary" />
          {t("base.my-location")}
        </button>
      )}
      <div className="flex min-h-0 grow flex-col overflow-y-auto pb-safe">
        <FoundPlaces model={model} text={text.trim()} onChoose={(place) => route.close({ place })} />
      </div>
    </>
  );
}

interface FoundPlacesProps {
  readonly model: TypedSearch<Place>;
  /** What is typed now. */
  readonly text: string;
  readonly onChoose: (place: Place) => void;
}

function FoundPlaces({ model, text, onChoose }: FoundPlacesProps): ReactNode {
  const { value, loading, failure } = useViewState(model, (state) => state);
  const places = value?.items ?? [];
  const failed = errorScreenType(failure);
  if (places.length === 0 || failed) {
    if (!text) return null;
    if (failed) return <ErrorContent type={failed} onReload={() => void model.load()} />;
    // Nothing is known of a text before it was looked for.
    if (loading || value?.text !== text) return <LoadingIndicator />;
    return <NoDataWidget text={t("distribution-report.list-expenditure-empty")} />;
  }
  return (
    // What was found stays until the next answer, and only pales where that takes its time.
    <ul aria-busy={loading} className="transition-opacity aria-busy:opacity-50 aria-busy:delay-300">
      {places.map((place, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- the same address may be found twice
        <li key={index} className="border-b border-divider">
          <button
            type="button"
            onClick={() => onChoose(place)}
            className="text-body flex min-h-12 w-full items-center gap-3 px-4 py-3 text-left active:bg-fill"
          >
            <IconPlace className="size-5 shrink-0 text-grey" />
            {formatAddress(place.label)}
          </button>
        </li>
      ))}
    </ul>
  );
}
