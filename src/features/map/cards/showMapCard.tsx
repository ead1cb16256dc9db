import { useEffect, type ReactNode } from "react";
import { navigator, type Route } from "../../../core/navigation/navigator.ts";
import { useViewModel } from "../../../core/state/ViewModel.ts";
import { answerFailure } from "../../../widgets/dialogs/attempt.ts";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { detailSituation } from "../../situation/detailSituation.ts";
import { whenSituationGone } from "../../situation/gone.ts";
import type { Situation } from "../../situation/records.ts";
import type { MapType } from "../enumerations.ts";
import type { LocationMarker } from "../LocationMarker.ts";
import { AroundLink } from "./AroundLink.tsx";
import { CampaignWidget } from "./CampaignWidget.tsx";
import { SituationWidget } from "./SituationWidget.tsx";

interface Props {
  readonly marker: LocationMarker;
  readonly typeMap: MapType;
  readonly categoryIds: readonly string[];
  /** Only urgent campaigns are shown: what else is around them doesn't matter then. */
  readonly isUrgent: boolean;
}

/** What the map knows of somebody in need may be old by now. */
function NewestSituation({ situation }: { situation: Situation }): ReactNode {
  const model = useViewModel(detailSituation(situation.id));
  useEffect(() => {
    const load = async () => {
      await model.load();
      const { failure } = model.state;
      if (failure !== undefined) await answerFailure(failure, whenSituationGone(situation.id));
    };
    void load();
  }, [model, situation.id]);
  return <SituationWidget situation={situation} />;
}

function MapCard({ marker, typeMap, categoryIds, isUrgent }: Props): ReactNode {
  const { markerTitle, position, campaign, situation } = marker;
  const id = campaign?.id ?? situation?.id ?? "";
  const hasLink = position && !(campaign && isUrgent);
  return (
    <Sheet name={markerTitle} hasHandle className="gap-1 px-4 pt-4 pb-2">
      {campaign ? (
        <CampaignWidget campaign={campaign} isUrgent={isUrgent} />
      ) : situation ? (
        <NewestSituation situation={situation} />
      ) : (
        <h2 className="text-16 font-semibold wrap-anywhere">{markerTitle}</h2>
      )}
      {hasLink && <AroundLink type={typeMap} around={{ id, position, categoryIds }} isUrgent={isUrgent} />}
    </Sheet>
  );
}

/** Shows what somebody has tapped on the map, until they close it. */
export const showMapCard = (props: Props): Route<void> => navigator.open(<MapCard {...props} />, { kind: "sheet" });
