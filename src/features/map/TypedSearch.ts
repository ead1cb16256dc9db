import { Loaded } from "../../core/state/Loaded.ts";
import { Debouncer } from "../../core/timing/pace.ts";

interface Found<Item> {
  readonly items: readonly Item[];
  /** What was looked for. */
  readonly text: string;
}

/** Finds things while one types. After a failure, `load` asks again. */
export class TypedSearch<Item> extends Loaded<Found<Item>> {
  private readonly typed: { text: string };
  private readonly debouncer = new Debouncer();

  constructor(text: string, find: (text: string) => Promise<readonly Item[]>) {
    const typed = { text: text.trim() };
    super(async () => {
      const { text: asked } = typed;
      return { items: await find(asked), text: asked };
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
