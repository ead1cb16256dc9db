import { useMemo, type ReactNode } from "react";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { statementList, type AcountStatementFilter } from "../statementList.ts";
import { LINE_HEIGHT, statementRow } from "./statementRow.tsx";

interface Props {
  readonly bankAccountId: string;
  readonly type: BankAccountTransaction["type"];
  /** Asked anew whenever the list is pulled down. */
  readonly filter: () => AcountStatementFilter;
  readonly isOwner: boolean;
  readonly onTapTransaction?: ((transaction: BankAccountTransaction) => void) | undefined;
  readonly chosenId?: string | undefined;
  /** Shown when a filter lets nothing through. */
  readonly empty?: ReactNode;
}

/** What came to an account or went from it, as far as a filter lets it through. */
export function StatementLines({
  bankAccountId,
  type,
  filter,
  isOwner,
  onTapTransaction,
  chosenId,
  empty,
}: Props): ReactNode {
  const list = useOwnViewModel(() => statementList(bankAccountId, type, filter));
  const drawRow = useMemo(
    () => statementRow({ isOwner, onTapTransaction, chosenId }),
    [isOwner, onTapTransaction, chosenId],
  );
  return (
    <PagedListView list={list} itemSize={LINE_HEIGHT} empty={empty} lastWords={<div className="h-8 pb-safe" />}>
      {drawRow}
    </PagedListView>
  );
}
