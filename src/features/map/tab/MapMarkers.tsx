import { memo, type ReactNode } from "react";
import pinPicture from "../../../assets/images/map/ic_marker_search_location.svg";
import urgentPicture from "../../../assets/images/map/ic_sos_map.svg";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { MapGlow, MapMarker, MapPicture } from "../../../widgets/map/MapView.tsx";
import { markerTypeIcon } from "../../situation/markerTypeIcon.ts";
import type { LocationMarker } from "../LocationMarker.ts";
import { MyLocationMarker } from "../MyLocationMarker.tsx";
import { SituationGroupWidget } from "./SituationGroupWidget.tsx";
import type { SituationMapViewModel } from "./SituationMapViewModel.ts";

const USUAL = 32;
const LARGE = 48;

interface ItemProps {
  readonly marker: LocationMarker;
  readonly isUrgent: boolean;
  readonly onTap: (marker: LocationMarker) => void;
}

const pictureOf = ({ markerType }: LocationMarker, isUrgent: boolean) =>
  isUrgent ? urgentPicture : markerTypeIcon[markerType];

/** One campaign, or somebody in need. Hundreds of them are drawn at a time. */
const Item = memo(function Item({ marker, isUrgent, onTap }: ItemProps): ReactNode {
  return (
    <MapPicture
      position={marker.position!}
      url={pictureOf(marker, isUrgent)}
      size={USUAL}
      label={marker.markerTitle}
      onTap={() => onTap(marker)}
    />
  );
});

const keyOf = ({ campaign, situation }: LocationMarker) => campaign?.id ?? situation?.id;

/** All that stands on the map: the last are on top. */
export function MapMarkers({ model }: { model: SituationMapViewModel }): ReactNode {
  const { groups, markers, opened, picked, myLocation, isSelectUrgent, typeMap } = useViewState(
    model,
    (state) => state,
  );
  const open = opened?.place ? undefined : opened;
  return (
    <>
      {groups.map((group) => (
        <SituationGroupWidget key={group.id} group={group} typeMap={typeMap} onTap={model.openGroup} />
      ))}
      {isSelectUrgent && <MapGlow />}
      {markers.map((marker) =>
        open && keyOf(open) === keyOf(marker) ? null : (
          <Item key={keyOf(marker)} marker={marker} isUrgent={isSelectUrgent} onTap={model.openMarker} />
        ),
      )}
      {myLocation && <MyLocationMarker position={myLocation} />}
      {picked?.position && (
        <MapMarker position={picked.position}>
          <button type="button" aria-label={picked.markerTitle} onClick={() => void model.openMarker(picked)}>
            {/* The tip of the pin shows the place. */}
            <img src={pinPicture} alt="" width={LARGE} height={LARGE} className="-translate-y-1/2" />
          </button>
        </MapMarker>
      )}
      {open?.position && (
        <MapMarker position={open.position}>
          <img src={pictureOf(open, isSelectUrgent)} alt={open.markerTitle} width={LARGE} height={LARGE} />
        </MapMarker>
      )}
    </>
  );
}
