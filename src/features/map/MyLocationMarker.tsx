import type { ReactNode } from "react";
import type { Position } from "../../core/records/Position.ts";
import { t } from "../../core/texts.ts";
import { MapMarker } from "../../widgets/map/MapView.tsx";

/** Where the user is. */
export function MyLocationMarker({ position }: { position: Position }): ReactNode {
  return (
    <MapMarker position={position}>
      <span role="img" aria-label={t("base.my-location")} className="relative flex size-11 items-center">
        <span className="absolute size-11 rounded-full bg-action/30 motion-safe:animate-ping" />
        <span className="mx-auto size-4 rounded-full border-2 border-white bg-action shadow-md" />
      </span>
    </MapMarker>
  );
}
