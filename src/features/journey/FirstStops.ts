import { Loaded } from "../../core/state/Loaded.ts";
import { handleSortCharity } from "./handleSortCharity.ts";
import { journeys } from "./journeys.ts";
import { loadJourney } from "./loadJourney.ts";
import type { CharityJourneyList, CharityJourneyModel } from "./records.ts";

/** The first stops of a campaign's journey, with how many it has. */
export class FirstStops extends Loaded<CharityJourneyList> {
  constructor(donateTargetId: string, most: number, known?: CharityJourneyList) {
    super(() => loadJourney(donateTargetId, most), known);
  }

  /**
   * Takes in that a stop was created or deleted, before the server is asked: on the road, the network may be gone a moment
   * later.
   */
  catchUp(created?: CharityJourneyModel): void {
    const { value } = this.state;
    if (!value) return;
    const known = value.list.filter((stop) => stop.id !== created?.id && journeys.latest(stop));
    const list = created ? handleSortCharity([...known, created]) : known;
    this.update({ value: { list, count: Math.max(0, value.count + list.length - value.list.length) } });
  }
}
