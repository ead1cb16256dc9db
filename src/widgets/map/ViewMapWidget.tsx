import { useEffect, useState, type ReactNode } from "react";
import pinPicture from "../../assets/images/map/ic_marker_search_location.svg";
import type { Position } from "../../core/records/Position.ts";
import { t } from "../../core/texts.ts";
import { myPosition } from "../../platform/position/position.ts";
import { MapController } from "./MapController.ts";
import { MapMarker, MapView } from "./MapView.tsx";

const HA_NOI: Position = { lat: 21.028792, lng: 105.831641 };

interface Props {
  /** What a form was given as its place. The map goes there, as near as it can. */
  readonly position: Position | undefined;
}

/** The small map of a form, on which a chosen address can be checked. Without one it shows where the user is. */
export function ViewMapWidget({ position }: Props): ReactNode {
  const [wasMoved, setMoved] = useState(false);
  const [controller] = useState(() => new MapController({ ...HA_NOI, zoom: 10 }, () => setMoved(true)));
  const { lat, lng } = position ?? {};
  useEffect(() => {
    if (lat !== undefined && lng !== undefined) controller.move({ lat, lng }, 17);
  }, [controller, lat, lng]);

  const seeksUser = !position && !wasMoved;
  useEffect(() => {
    if (!seeksUser) return undefined;
    let isOver = false;
    void myPosition().then((mine) => {
      if (mine && !isOver) controller.move(mine);
    });
    return () => {
      isOver = true;
    };
  }, [controller, seeksUser]);

  return (
    <section>
      <h2 className="text-headline-large mb-2">{t("situation.view-map-situation")}</h2>
      <div className="h-51.25 overflow-hidden rounded-lg">
        <MapView controller={controller} label={t("situation.view-map-situation")}>
          {position && (
            <MapMarker position={position}>
              {/* The tip of the pin shows the place. */}
              <img src={pinPicture} alt="" width={24.5} height={32} className="-translate-y-1/2" />
            </MapMarker>
          )}
        </MapView>
      </div>
    </section>
  );
}
