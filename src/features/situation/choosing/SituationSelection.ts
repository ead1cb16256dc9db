import { editedSince } from "../../../core/state/editedSince.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { DonateClient } from "../../campaign/DonateClient.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import type { Situation } from "../records.ts";
import { situationGone } from "../SituationList.ts";

interface SelectionState {
  /** In the order in which they were chosen. */
  readonly selected: readonly Situation[];
  /** Those whose time is over were in the way, and say so. */
  readonly showExpired: boolean;
}

const choiceOf = (situations: readonly Situation[]): Readonly<Record<string, true>> =>
  Object.fromEntries(situations.map(({ id }) => [id, true]));

/** The situations that somebody is choosing. */
export class SituationSelection extends ViewModel<SelectionState> {
  private readonly given: readonly Situation[];
  private readonly edited: ReturnType<typeof editedSince<ReturnType<typeof choiceOf>>>;
  private readonly stopListening = situationGone.sub((gone) => {
    const left = this.state.selected.filter(({ id }) => id !== gone);
    if (left.length < this.state.selected.length) this.update({ selected: left });
  });

  constructor(given: readonly Situation[], selected = given) {
    super({ selected, showExpired: false });
    this.given = given;
    this.edited = editedSince(choiceOf(given));
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  /** Something was chosen or taken out, even if it is back as it was. */
  get isTouched(): boolean {
    return this.state.selected !== this.given;
  }

  /** Has a campaign help those who are chosen, but for those whom only another phone has added or taken out. */
  saveFor(campaignId: string): Promise<DonateTarget> {
    const chosenWith = this.edited(choiceOf(this.state.selected));
    return DonateClient.updateCircumstance(campaignId, async () => {
      const { circumstances } = await DonateClient.getDonateTarget(campaignId);
      const chosen = chosenWith(choiceOf(circumstances ?? []));
      return Object.keys(chosen).filter((id) => chosen[id]);
    });
  }

  readonly toggle = (situation: Situation): void => {
    const { selected } = this.state;
    const others = selected.filter(({ id }) => id !== situation.id);
    this.choose(others.length < selected.length ? others : [...selected, situation]);
  };

  readonly clear = (): void => this.choose([]);

  /** Who has stopped waiting for it, and now wants to change what is on its way, waits again. */
  private choose(selected: readonly Situation[]): void {
    if (!waitsAgain()) this.update({ selected });
  }

  markExpired(): void {
    this.update({ showExpired: true });
  }
}
