import { useSyncExternalStore, type ReactNode } from "react";
import IconFilter from "~icons/tabler/adjustments-horizontal";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import type { ChooseDebitCreditViewModel } from "../choosing/ChooseDebitCreditViewModel.ts";
import { DoneButton } from "../choosing/DoneButton.tsx";
import { ItemSelectedTransaction } from "../choosing/ItemSelectedTransaction.tsx";
import { StatementLines } from "../lines/StatementLines.tsx";
import type { BankAccountTransaction } from "../records.ts";
import type { AcountStatementFilter } from "../statementList.ts";

const nothing = () => () => {};

function useChosen(choice: ChooseDebitCreditViewModel | undefined): BankAccountTransaction | undefined {
  return useSyncExternalStore(choice?.store.subscribe ?? nothing, () => choice?.state.selectedTransaction);
}

interface Props {
  readonly bankAccountId: string;
  readonly isOwner: boolean;
  readonly filter: AcountStatementFilter;
  /** The tab that shows first. */
  readonly selectedTab: number;
  /** Takes the transaction that is chosen here. */
  readonly choice?: ChooseDebitCreditViewModel;
}

/** What a filter finds on a statement. */
export default function AccountStatementResultScreen({
  bankAccountId,
  isOwner,
  filter,
  selectedTab,
  choice,
}: Props): ReactNode {
  const chosen = useChosen(choice);
  const shared = {
    bankAccountId,
    isOwner,
    filter: () => filter,
    onTapTransaction: choice?.onClickItemTransaction,
    chosenId: chosen?.id,
    empty: <NoDataWidget text={t("user-page.statement.nothing-found")} />,
  };
  return (
    <>
      <MAppBar
        title={t("user-page.statement.result")}
        actions={
          choice && chosen ? (
            <DoneButton onTap={choice.clickDone} />
          ) : (
            <button
              type="button"
              aria-label={t("user-page.statement.filter")}
              onClick={() => void navigator.back()}
              className="thumb px-4"
            >
              <IconFilter className="size-6" />
            </button>
          )
        }
      />
      <TabPages titles={[t("user-page.credit"), t("user-page.debit")]} initial={selectedTab}>
        <StatementLines {...shared} type="CREDIT" />
        <StatementLines {...shared} type="DEBIT" />
      </TabPages>
      {choice && chosen && <ItemSelectedTransaction transaction={chosen} onRemove={choice.removeSelectedTransaction} />}
    </>
  );
}
