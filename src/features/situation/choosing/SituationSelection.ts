import { ViewModel } from "../../../core/state/ViewModel.ts";
import type { Situation } from "../records.ts";

interface SelectionState {
  /** In the order in which they were chosen. */
  readonly selected: readonly Situation[];
  /** Those whose time is over were in the way, and say so. */
  readonly showExpired: boolean;
}

/** The situations that somebody is choosing. */
export class SituationSelection extends ViewModel<SelectionState> {
  private readonly given: readonly Situation[];

  constructor(given: readonly Situation[]) {
    super({ selected: given, showExpired: false });
    this.given = given;
  }

  /** Something was chosen or taken out, even if it is back as it was. */
  get isTouched(): boolean {
    return this.state.selected !== this.given;
  }

  readonly toggle = (situation: Situation): void => {
    const { selected } = this.state;
    const others = selected.filter(({ id }) => id !== situation.id);
    this.update({ selected: others.length < selected.length ? others : [...selected, situation] });
  };

  readonly clear = (): void => this.update({ selected: [] });

  markExpired(): void {
    this.update({ showExpired: true });
  }
}
