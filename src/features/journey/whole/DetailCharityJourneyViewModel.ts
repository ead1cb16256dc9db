import { positionOf, type Position } from "../../../core/records/Position.ts";
import { Loaded, LoadedForPage } from "../../../core/state/Loaded.ts";
import { MapController, type Area } from "../../../widgets/map/MapController.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { areaOf, type SituationDirection } from "../../map/SituationDirection.ts";
import { VnpostClient } from "../../map/VnpostClient.ts";
import { handleSortCharity } from "../handleSortCharity.ts";
import { journeys } from "../journeys.ts";
import { loadJourney } from "../loadJourney.ts";
import type { CharityJourneyModel } from "../records.ts";

/** Left free around the journey. */
const ROOM = 50;

function areaAround(places: readonly Position[]): Area | undefined {
  if (places.length === 0) return undefined;
  const [lats, lngs] = [places.map(({ lat }) => lat), places.map(({ lng }) => lng)];
  return { west: Math.min(...lngs), south: Math.min(...lats), east: Math.max(...lngs), north: Math.max(...lats) };
}

class JourneyStops extends LoadedForPage<readonly CharityJourneyModel[]> {
  /** Puts a new stop in its place without asking: on the road, the network may be gone a moment later. */
  add(stop: CharityJourneyModel): void {
    const { value, loading } = this.state;
    const others = value?.filter(({ id }) => id !== stop.id); // another look may have brought it already
    if (others && !loading) this.update({ value: handleSortCharity([...others, stop]) });
    else void this.load();
  }
}

/** A campaign's whole journey, with one way through its stops. */
export class DetailCharityJourneyViewModel {
  /** Shows the whole country until the journey is there. */
  readonly mapController = new MapController({ lat: 16.1698518, lng: 105.6684771, zoom: 6 });
  readonly stops: JourneyStops;
  /** Nothing where there is no way, or no two places to go between. */
  readonly way: Loaded<SituationDirection | undefined>;
  private readonly listHeight: number;
  private readonly stopListening;

  /** The list of the stops covers so many pixels of the map. */
  constructor(donateTargetId: string, listHeight = 0) {
    this.listHeight = listHeight;
    this.stops = new JourneyStops(async () => (await loadJourney(donateTargetId)).list);
    this.way = new Loaded(() => this.findWay());
    this.stopListening = donateTargetChange.sub(({ donateTargetId: id, part, created }) => {
      if (id !== donateTargetId || part !== "journeys") return;
      if (created) this.stops.add(created);
      void this.showWay();
    });
  }

  dispose(): void {
    this.stopListening();
    this.stops.dispose();
    this.way.dispose();
  }

  async load(): Promise<void> {
    await this.stops.load();
    void this.showWay();
  }

  private get places(): Position[] {
    const { value = [] } = this.stops.state;
    return value.flatMap((stop) => journeys.latest(stop) ?? []).flatMap((stop) => positionOf(stop) ?? []);
  }

  private async findWay(): Promise<SituationDirection | undefined> {
    const { places } = this;
    return places.length > 1 ? (await VnpostClient.getDirection(places, "bike"))[0] : undefined;
  }

  private async showWay(): Promise<void> {
    if (this.stops.state.loading || this.stops.state.failure !== undefined) return;
    await this.way.load();
    const { value: way, loading, failure } = this.way.state;
    if (loading) return;
    const area = (failure === undefined && way && areaOf(way)) || areaAround(this.places);
    const room = { top: ROOM, right: ROOM, bottom: this.listHeight + ROOM, left: ROOM };
    if (area) this.mapController.fit(area, room);
  }
}
