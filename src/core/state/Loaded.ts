import { lookAgain } from "./lookAgain.ts";
import { ViewModel } from "./ViewModel.ts";

export interface LoadedState<Value> {
  readonly value: Value | undefined;
  /** The value is no longer what was known at the start. */
  readonly hasArrived: boolean;
  readonly loading: boolean;
  /** Why the newest value isn't there. */
  readonly failure: unknown;
}

/** One thing that is loaded by itself. The newest load wins, and what is shown stays until its replacement is there. */
export class Loaded<Value> extends ViewModel<LoadedState<Value>> {
  private readonly source: () => Promise<Value>;
  private run = 0;

  /** Starts with what is known already, if anything. */
  constructor(source: () => Promise<Value>, known?: Value) {
    super({ value: known, hasArrived: false, loading: false, failure: undefined });
    this.source = source;
  }

  async load(): Promise<void> {
    const run = ++this.run;
    this.update({ loading: true, failure: undefined });
    try {
      const value = await this.ask(this.source);
      if (run === this.run) this.update({ value, hasArrived: true, loading: false });
    } catch (failure) {
      if (run === this.run) this.update({ failure, loading: false });
    }
  }
}

/**
 * The same for what a page is about: once it is there, it is read anew as well where a change to it may have arrived that
 * nobody has heard of.
 */
export class LoadedForPage<Value> extends Loaded<Value> {
  private readonly stopLooking = lookAgain.sub(() => void (this.state.hasArrived && this.load()));

  override dispose(): void {
    this.stopLooking();
    super.dispose();
  }
}
