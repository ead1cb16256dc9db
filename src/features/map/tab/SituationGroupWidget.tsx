import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { MapMarker } from "../../../widgets/map/MapView.tsx";
import type { MapType } from "../enumerations.ts";
import type { SituationGroupModel } from "../SituationGroupModel.ts";

/** As wide as its number needs. */
function widthFor(count: number): number {
  const widths = [24, 28, 32, 40, 48];
  return widths[Math.min(String(count).length, widths.length) - 1]!;
}

interface Props {
  readonly group: SituationGroupModel;
  readonly typeMap: MapType;
  readonly onTap: (group: SituationGroupModel) => void;
}

/** How many there are in a province or a district. */
export function SituationGroupWidget({ group, typeMap, onTap }: Props): ReactNode {
  const { lat, lng, nbCircumstance: count, provinceName, districtName } = group;
  const counted = t(typeMap === "DONATE_TARGET" ? "map.campaign" : "map.situation", count);
  const width = widthFor(count);
  return (
    <MapMarker position={{ lat: lat!, lng: lng! }} rank={count}>
      <button
        type="button"
        aria-label={`${districtName ?? provinceName}: ${formatNumber(count)} ${counted}`}
        onClick={() => onTap(group)}
        className="relative flex items-center justify-center rounded-full border border-primary bg-[#ff8969] text-12 font-semibold text-white after:absolute after:-inset-2"
        style={{ width, height: width }}
      >
        {count}
      </button>
    </MapMarker>
  );
}
