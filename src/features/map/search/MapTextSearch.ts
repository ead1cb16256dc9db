import { logError } from "../../../core/log.ts";
import type { Position } from "../../../core/records/Position.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { myPosition } from "../../../platform/position/position.ts";
import type { MapType } from "../enumerations.ts";
import { campaignMarkers, placeMarker, situationMarker, type LocationMarker } from "../LocationMarker.ts";
import { MapClient, type MapFilter } from "../MapClient.ts";
import { VnpostClient } from "../VnpostClient.ts";

/** As many rows as a search shows. Addresses fill what campaigns or people in need leave. */
const ROWS = 10;

interface Found {
  readonly markers: readonly LocationMarker[];
  /** What was looked for. */
  readonly text: string;
}

/** What somebody chose: one of the rows, or all that their text finds. */
export interface MapFound {
  readonly marker?: LocationMarker;
  readonly key?: string;
}

interface Asked {
  text: string;
  /** Where the user is, if that is known without asking them. The nearest then come first. */
  position?: Position | undefined;
}

async function find(type: MapType, filter: MapFilter, { text, position }: Asked): Promise<readonly LocationMarker[]> {
  if (!text) return [];
  const search = { ...filter, keyword: text, position };
  const markers =
    type === "DONATE_TARGET"
      ? campaignMarkers((await MapClient.searchByDonateTarget(search, ROWS)()).items)
      : (await MapClient.searchByCircum(search, ROWS)()).items.map(situationMarker);
  if (markers.length >= ROWS || filter.isUrgent) return markers;
  try {
    const places = await VnpostClient.getPlaces(text);
    return [...markers, ...places.slice(0, ROWS - markers.length).map(placeMarker)];
  } catch (failure) {
    if (markers.length === 0) throw failure;
    logError("No addresses were found", failure);
    return markers;
  }
}

/** Finds what is on the map while one types. After a failure, `load` asks again. */
export class MapTextSearch extends Loaded<Found> {
  private readonly asked: Asked;
  private readonly debouncer = new Debouncer();

  constructor(type: MapType, filter: MapFilter) {
    const asked: Asked = { text: filter.keyword?.trim() ?? "" };
    super(async () => {
      const { text } = asked;
      return { markers: await find(type, filter, asked), text };
    });
    this.asked = asked;
    void this.load();
    void myPosition().then((position) => (asked.position = position));
  }

  search(text: string): void {
    if (text.trim() === this.asked.text) return;
    this.asked.text = text.trim();
    this.debouncer.run(() => void this.load());
  }
}
