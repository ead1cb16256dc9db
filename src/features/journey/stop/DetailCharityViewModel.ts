import { Loaded } from "../../../core/state/Loaded.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { isGone } from "../../things/gone.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { journeys } from "../journeys.ts";
import { loadJourney } from "../loadJourney.ts";
import type { CharityJourneyModel } from "../records.ts";

/** One stop, with its number in its campaign's journey. */
export class DetailCharityViewModel {
  readonly stop: Loaded<CharityJourneyModel>;
  readonly number: Loaded<number>;
  private readonly journeyId: string;

  constructor(journeyId: string, index?: number) {
    this.journeyId = journeyId;
    this.stop = loadedObject("journey", journeyId);
    this.number = new Loaded(async () => {
      const { list } = await loadJourney(this.donateTargetId ?? "");
      return Math.max(1, list.findIndex(({ id }) => id === journeyId) + 1);
    }, index);
  }

  dispose(): void {
    this.stop.dispose();
    this.number.dispose();
  }

  async load(): Promise<void> {
    const isKnown = this.donateTargetId !== undefined;
    await Promise.all([this.stop.load(), isKnown && this.number.load()]);
    if (!isKnown && this.donateTargetId !== undefined) await this.number.load();
    if (isGone("journey", this.stop.state.failure)) this.leave();
    const failure = this.stop.state.failure ?? this.number.state.failure;
    // While anything of the stop is missing, its page tells. One whose campaign was deleted is still there, only without a
    // number.
    const isTold = isGone("journey", failure) || isGone("donateTarget", failure);
    if (failure !== undefined && journeys.isWhole(this.journeyId) && !isTold) showFailure(failure);
  }

  /** Takes a stop that was deleted elsewhere from what has led to it. Its own page says that it is gone. */
  private leave(): void {
    const { donateTargetId } = this;
    journeys.remove(this.journeyId);
    if (donateTargetId) donateTargetChange.broadcast({ donateTargetId, part: "journeys" });
  }

  private get donateTargetId(): string | undefined {
    const { donateTargetId, donateTarget } = this.stop.state.value ?? {};
    return donateTargetId ?? donateTarget?.id ?? undefined;
  }
}
