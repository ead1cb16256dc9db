import { ViewModel } from "../../../core/state/ViewModel.ts";
import type { BankAccountTransaction } from "../records.ts";

interface State {
  readonly selectedTransaction: BankAccountTransaction | undefined;
}

/** The one transaction that somebody chooses, from the whole list or from what a filter found. */
export class ChooseDebitCreditViewModel extends ViewModel<State> {
  private readonly finish: (chosen: BankAccountTransaction | undefined) => void;

  constructor(
    selectedTransaction: BankAccountTransaction | undefined,
    finish: (chosen: BankAccountTransaction | undefined) => void,
  ) {
    super({ selectedTransaction });
    this.finish = finish;
  }

  readonly onClickItemTransaction = (selectedTransaction: BankAccountTransaction): void =>
    this.update({ selectedTransaction });

  readonly removeSelectedTransaction = (): void => this.update({ selectedTransaction: undefined });

  /** Gives the choice, or that there is none, to whoever asked for it. */
  readonly clickDone = (): void => this.finish(this.state.selectedTransaction);
}
