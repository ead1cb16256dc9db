import type { ReactNode } from "react";
import { directionDistance } from "../../../core/formats/numbers.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useRecords } from "../../../core/state/Records.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ItemCharityJourney } from "../cards/ItemCharityJourney.tsx";
import { journeys } from "../journeys.ts";
import type { CharityJourneyModel } from "../records.ts";
import { openDetailCharity } from "../routes.ts";
import { shareCharityToFeed } from "../shareCharity.tsx";
import type { DetailCharityJourneyViewModel } from "./DetailCharityJourneyViewModel.ts";

const NONE: readonly CharityJourneyModel[] = [];

interface Props {
  readonly model: DetailCharityJourneyViewModel;
  readonly isOwner: boolean;
}

/** All stops of a journey, and how long the way through them is. */
export function BottomSheetDetailCharityJourney({ model, isOwner }: Props): ReactNode {
  const route = useRoute();
  const stops = useRecords(journeys, useViewState(model.stops, ({ value }) => value) ?? NONE);
  const { value: way, loading, failure } = useViewState(model.way, (state) => state);
  const title = t("charity-journey.journey");
  const leaveFor = (open: () => void) => () => {
    route.close();
    open();
  };
  return (
    <Sheet name={title} hasHandle className="h-[calc(50dvh-12px)]">
      <div className="flex shrink-0 justify-between gap-4 border-b border-divider px-4 pt-8 pb-2 text-14 font-bold">
        <h2 className="text-ink first-letter:uppercase">{title}</h2>
        {/* Until the way is found, nobody knows its length. */}
        {(way || (!loading && failure === undefined)) && (
          <p className="text-error">~{directionDistance(way?.distance ?? 0).replace("km", "Km")}</p>
        )}
      </div>
      <div className="min-h-0 grow space-y-2 overflow-y-auto overscroll-none p-4">
        {stops.map((stop, index) => (
          <ItemCharityJourney
            key={stop.id}
            position={index}
            journey={stop}
            onTap={leaveFor(() => void openDetailCharity({ journeyId: stop.id, index: index + 1, isOwner }))}
            onShare={isOwner && !stop.shared ? leaveFor(() => shareCharityToFeed(stop, index)) : undefined}
          />
        ))}
      </div>
    </Sheet>
  );
}
