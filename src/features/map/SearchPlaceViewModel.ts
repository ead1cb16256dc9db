import { Loaded } from "../../core/state/Loaded.ts";
import { Debouncer } from "../../core/timing/pace.ts";
import type { Place } from "./Place.ts";
import { VnpostClient } from "./VnpostClient.ts";

interface Found {
  readonly places: readonly Place[];
  /** What was looked for. */
  readonly text: string;
}

/** Finds addresses while one is typed. After a failure, `load` asks again. */
export class SearchPlaceViewModel extends Loaded<Found> {
  private readonly typed: { text: string };
  private readonly debouncer = new Debouncer();

  constructor(text: string) {
    const typed = { text: text.trim() };
    super(async () => {
      const { text: asked } = typed;
      return { places: await VnpostClient.getPlaces(asked), text: asked };
    });
    this.typed = typed;
    void this.load();
  }

  search(text: string): void {
    if (text.trim() === this.typed.text) return;
    this.typed.text = text.trim();
    this.debouncer.run(() => void this.load());
  }
}
