import { PagedList } from "../../../core/state/PagedList.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { BankClient, type Bank } from "./BankClient.ts";

/** Looks for banks, once somebody has stopped typing for a moment. */
export class ListBankViewModel extends ViewModel<{ readonly keyword: string }> {
  readonly banks = new PagedList<Bank, number>(BankClient.getListBank(""), ({ id, appId }) =>
    JSON.stringify([id, appId]),
  );
  private readonly debouncer = new Debouncer();

  constructor() {
    super({ keyword: "" });
  }

  type(keyword: string): void {
    const isSame = keyword.trim() === this.state.keyword.trim();
    this.update({ keyword });
    if (!isSame) this.debouncer.run(() => void this.banks.reload(BankClient.getListBank(keyword)));
  }

  override dispose(): void {
    super.dispose();
    this.banks.dispose();
  }
}
