import { useEffect, useMemo, type ReactNode } from "react";
import urgentPicture from "../../../assets/images/map/ic_sos_map.svg";
import startPicture from "../../../assets/images/map/ic_start_direction.svg";
import type { Position } from "../../../core/records/Position.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MapLine, MapMarker, MapView } from "../../../widgets/map/MapView.tsx";
import { markerTypeIcon } from "../../situation/markerTypeIcon.ts";
import type { LocationMarker } from "../LocationMarker.ts";
import { MyLocationMarker } from "../MyLocationMarker.tsx";
import { lineOf } from "../SituationDirection.ts";
import { BottomSheetViewSituationDirection } from "./BottomSheetViewSituationDirection.tsx";
import { SituationDirectionViewModel, startOf, wayOf } from "./SituationDirectionViewModel.ts";

interface Props {
  readonly destinationMarker: LocationMarker;
  /** Its place. */
  readonly destination: Position;
  readonly showMyLocationChoice?: boolean | undefined;
  readonly isUrgentCampaign?: boolean | undefined;
}

/** The way to a campaign or to somebody in need, on the map. */
export default function SituationDirectionScreen({
  destinationMarker: { markerType, markerTitle, address },
  destination,
  showMyLocationChoice,
  isUrgentCampaign = false,
}: Props): ReactNode {
  const model = useOwnViewModel(() => new SituationDirectionViewModel(destination));
  useEffect(() => void model.load(), [model]);
  const start = useViewState(model, startOf);
  const isChosen = useViewState(model, (state) => state.startLocation !== undefined);
  const way = useViewState(model, wayOf);
  // Roads end beside the places that they lead to.
  const line = useMemo(() => way && start && [start, ...lineOf(way), destination], [way, start, destination]);
  return (
    <>
      <MAppBar title={t("base.view_direction")} />
      <div className="relative min-h-0 grow">
        <MapView controller={model.mapController} label={t("base.map")}>
          {line && <MapLine places={line} />}
          <MapMarker position={destination}>
            <img
              src={isUrgentCampaign ? urgentPicture : markerTypeIcon[markerType]}
              alt={markerTitle}
              width={30}
              height={30}
              className={isUrgentCampaign ? "motion-safe:animate-pulse" : ""}
            />
          </MapMarker>
          {start &&
            (isChosen ? (
              <MapMarker position={start}>
                <img src={startPicture} alt={t("situation.direction-start")} width={24} height={24} />
              </MapMarker>
            ) : (
              <MyLocationMarker position={start} />
            ))}
        </MapView>
        <BottomSheetViewSituationDirection
          model={model}
          address={address ?? ""}
          showMyLocationChoice={showMyLocationChoice}
        />
      </div>
    </>
  );
}
