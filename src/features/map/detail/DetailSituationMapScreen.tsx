import { useEffect, type ReactNode } from "react";
import IconSituations from "~icons/tabler/home-heart";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MapMarker, MapView } from "../../../widgets/map/MapView.tsx";
import { categoryNameIcon } from "../../situation/markerTypeIcon.ts";
import type { Situation } from "../../situation/records.ts";
import { situations as allSituations } from "../../situation/situations.ts";
import { AroundButton } from "../AroundButton.tsx";
import { situationMarker } from "../LocationMarker.ts";
import { MyLocationButton } from "../MyLocationButton.tsx";
import { MyLocationMarker } from "../MyLocationMarker.tsx";
import { DetailSituationMapViewModel } from "./DetailSituationMapViewModel.ts";

interface MarkerProps {
  readonly situation: Situation;
  readonly onTap: (situation: Situation) => void;
}

function MarkerSituation({ situation: found, onTap }: MarkerProps): ReactNode {
  const situation = useRecord(allSituations, found);
  const { markerTitle, position } = situation ? situationMarker(situation) : {};
  if (!position || !situation?.categoryName) return null;
  return (
    <MapMarker position={position}>
      <button type="button" aria-label={markerTitle} onClick={() => onTap(situation)} className="thumb">
        <img src={categoryNameIcon(situation.categoryName)} alt="" width={35} height={35} />
      </button>
    </MapMarker>
  );
}

/** Somebody in need on a map of their own, with those around them and the way there. */
export default function DetailSituationMapScreen({ id }: { id: string }): ReactNode {
  const model = useOwnViewModel(() => new DetailSituationMapViewModel());
  useEffect(() => void model.initData(id), [model, id]);
  const { situations, selectedSituation, isShowAround, myLocation } = useViewState(model, (state) => state);
  return (
    <>
      <MAppBar title={t("user-page.statement.result")} />
      <div className="relative min-h-0 grow">
        <MapView controller={model.mapController} label={t("base.map")}>
          {selectedSituation && <MarkerSituation situation={selectedSituation} onTap={model.clickToSituation} />}
          {isShowAround &&
            situations.map((situation) => (
              <MarkerSituation key={situation.id} situation={situation} onTap={model.clickToSituation} />
            ))}
          {myLocation && <MyLocationMarker position={myLocation} />}
        </MapView>
        <div className="pointer-events-none absolute inset-x-4 bottom-4 flex items-end justify-between pb-safe">
          <div>
            {situations.length > 0 && (
              <AroundButton
                icon={<IconSituations className="text-primary" />}
                onTap={() => void model.clickLocationAround()}
              >
                {formatNumber(situations.length)} {t("situation.location", situations.length)}
              </AroundButton>
            )}
          </div>
          <MyLocationButton onTap={() => model.clickMyLocation()} />
        </div>
      </div>
    </>
  );
}
