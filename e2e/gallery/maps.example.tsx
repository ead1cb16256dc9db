import { useState, type ReactNode } from "react";
import { openSearchAddressSituation } from "../../src/features/map/routes.ts";
import type { ChosenPlace } from "../../src/features/map/SearchAddressSituationScreen.tsx";
import { MapController, type Camera } from "../../src/widgets/map/MapController.ts";
import { MapView } from "../../src/widgets/map/MapView.tsx";
import { ViewMapWidget } from "../../src/widgets/map/ViewMapWidget.tsx";
import { Actions } from "./Actions.tsx";

/** An address, found while it is typed and shown on a small map; and a large map that tells where fingers leave it. */
export default function Maps(): ReactNode {
  const [chosen, setChosen] = useState<ChosenPlace>();
  const [rests, setRests] = useState<readonly Camera[]>([]);
  const [controller] = useState(() => {
    const large: MapController = new MapController({ lat: 18.2663, lng: 105.6994, zoom: 5.7 }, () =>
      setRests((earlier) => [...earlier, large.camera]),
    );
    return large;
  });
  const { place } = chosen ?? {};
  const choose = async (showMyLocationChoice = false) => {
    const result = await openSearchAddressSituation<ChosenPlace>({ address: place?.label, showMyLocationChoice });
    setChosen(result ?? chosen);
  };
  const actions = {
    address: () => choose(),
    "address or my location": () => choose(true),
    "go to Huế": () => controller.move({ lat: 16.463, lng: 107.585 }, 13),
  };
  return (
    <div className="flex grow flex-col gap-4 overflow-y-auto px-4">
      <Actions actions={actions} />
      <ViewMapWidget position={place?.position} />
      <div className="h-100 shrink-0">
        <MapView controller={controller} label="Việt Nam" />
      </div>
      <output className="text-14">{JSON.stringify(chosen)}</output>
      <ul aria-label="rests" className="text-14">
        {rests.map(({ lat, lng, zoom }) => (
          <li key={`${lat} ${lng} ${zoom}`}>{`${lat} ${lng} ${zoom}`}</li>
        ))}
      </ul>
    </div>
  );
}
