import { useEffect, useEffectEvent, useMemo, type ReactNode } from "react";
import IconPlace from "~icons/tabler/map-pin-filled";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { positionOf } from "../../../core/records/Position.ts";
import { useRecords } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MapLine, MapMarker, MapView } from "../../../widgets/map/MapView.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { lineOf } from "../../map/SituationDirection.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { StopPin } from "../cards/StopPin.tsx";
import { journeys } from "../journeys.ts";
import type { CharityJourneyModel } from "../records.ts";
import { openAddCharityJourney, openDetailCharity } from "../routes.ts";
import { BottomSheetDetailCharityJourney } from "./BottomSheetDetailCharityJourney.tsx";
import { DetailCharityJourneyViewModel } from "./DetailCharityJourneyViewModel.ts";

const NONE: readonly CharityJourneyModel[] = [];

interface Props {
  readonly donateTargetId: string;
  readonly campaignCreatedTime: string;
  /** They may add stops, as long as they are signed in. */
  readonly ownerId: string | null | undefined;
}

/** Where a campaign has taken its help: all stops on a map, and the way from the first to the last. */
export default function DetailCharityJourneyScreen({ donateTargetId, campaignCreatedTime, ownerId }: Props): ReactNode {
  const isOwner = useIsMe(ownerId);
  const route = useRoute();
  const model = useOwnViewModel(() => new DetailCharityJourneyViewModel(donateTargetId, innerHeight / 2));
  const { value, failure } = useViewState(model.stops, (state) => state);
  const stops = useRecords(journeys, value ?? NONE);
  const way = useViewState(model.way, (state) => state.value);
  const line = useMemo(() => way && lineOf(way), [way]);

  const showStops = () => {
    const hasStops = model.stops.state.value?.some((stop) => journeys.latest(stop));
    // Somebody who has gone on meanwhile isn't called back.
    if (!hasStops || navigator.top !== route) return;
    navigator.open(<BottomSheetDetailCharityJourney model={model} isOwner={isOwner} />, { kind: "sheet" });
  };
  const showFirst = useEffectEvent(showStops);
  useEffect(() => void model.load().then(() => showFirst()), [model]);

  const create = async () => {
    await openAddCharityJourney({ donateTargetId, campaignCreatedTime, showsJourney: false });
    showStops();
  };

  return (
    <ErrorScreenContainer failure={failure} hasContent={value !== undefined} onReload={() => void model.load()}>
      <MAppBar
        title={t("charity-journey.charity-journey")}
        actions={
          isOwner && (
            <button type="button" onClick={() => void create()} className="text-title-small p-4 text-14 font-bold">
              {t("base.create-new")}
            </button>
          )
        }
      />
      <div className="relative min-h-0 grow">
        <MapView controller={model.mapController} label={t("charity-journey.charity-journey")}>
          {line && <MapLine places={line} />}
          {stops.map((stop, index) => {
            const position = positionOf(stop);
            return (
              position && (
                <MapMarker key={stop.id} position={position}>
                  <button
                    type="button"
                    aria-label={`${index + 1}. ${stop.title ?? ""}`}
                    onClick={() => void openDetailCharity({ journeyId: stop.id, index: index + 1, isOwner })}
                    // The tip of the pin shows the place.
                    className="thumb -translate-y-1/2"
                  >
                    <StopPin number={index + 1} className="h-8 w-7.5 text-pin" />
                  </button>
                </MapMarker>
              )
            );
          })}
        </MapView>
        {value ? (
          <button
            type="button"
            disabled={stops.length === 0}
            onClick={showStops}
            className="absolute right-4 bottom-[calc(env(safe-area-inset-bottom)+24px)] flex min-h-10 items-center gap-1 rounded-full bg-white px-3 text-12 text-tag shadow"
          >
            <IconPlace className="size-5" />
            {formatNumber(stops.length)} {t("charity-journey.journey", stops.length)}
          </button>
        ) : (
          <div className="pointer-events-none absolute inset-0 flex">
            <LoadingIndicator />
          </div>
        )}
      </div>
    </ErrorScreenContainer>
  );
}
