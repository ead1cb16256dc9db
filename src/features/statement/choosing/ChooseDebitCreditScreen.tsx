import { useState, type ReactNode } from "react";
import IconFilter from "~icons/tabler/adjustments-horizontal";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabBar } from "../../../widgets/bars/TabBar.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { daysBefore, LONGEST_RANGE } from "../dateRange.ts";
import { NoTransaction } from "../lines/NoTransaction.tsx";
import { StatementLines } from "../lines/StatementLines.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { openAccountStatementFilter, openChooseDebitCredit, type ChosenTransaction } from "../routes.ts";
import { ChooseDebitCreditViewModel } from "./ChooseDebitCreditViewModel.ts";
import { DoneButton } from "./DoneButton.tsx";
import { ItemSelectedTransaction } from "./ItemSelectedTransaction.tsx";

const TYPES = ["CREDIT", "DEBIT"] as const;

const lastDays = () => {
  const toDate = new Date();
  return { fromDate: daysBefore(toDate, LONGEST_RANGE), toDate };
};

/** Lets the user choose one transaction of their own account, for what they are about to publish. */
export default function ChooseDebitCreditScreen({ selected }: ChosenTransaction): ReactNode {
  const route = useRoute<ChosenTransaction>();
  const accountId = useUserLogged()?.defaultBankAccount?.id;
  const choice = useOwnViewModel(
    () =>
      new ChooseDebitCreditViewModel(selected, (chosen: BankAccountTransaction | undefined) => {
        navigator.backTo(openChooseDebitCredit.routeName);
        route.close({ selected: chosen });
      }),
  );
  const chosen = useViewState(choice, (state) => state.selectedTransaction);
  const [tab, setTab] = useState(0);
  const [opened, setOpened] = useState<readonly number[]>([0]);
  const titles = [t("user-page.credit"), t("user-page.debit")];

  const show = (index: number) => {
    setTab(index);
    setOpened((before) => (before.includes(index) ? before : [...before, index]));
  };
  const openFilter = () => {
    if (accountId === undefined) return;
    const account = { bankAccountId: accountId, isOwner: true };
    void openAccountStatementFilter({ ...account, selectedTab: tab, initialDays: LONGEST_RANGE, choice });
  };

  return (
    <>
      <MAppBar
        title={t("choose-debit-credit.choose-debit-credit")}
        backButton={<CloseButton />}
        actions={<DoneButton onTap={choice.clickDone} />}
      />
      <TabBar titles={titles} current={tab} onTap={show} />
      <div className="flex min-h-12 shrink-0 items-center justify-between gap-4 px-4">
        <p className="min-w-0 truncate text-13 text-grey">{t("choose-debit-credit.description")}</p>
        <button type="button" aria-label={t("user-page.statement.filter")} onClick={openFilter} className="thumb">
          <IconFilter className="size-5" />
        </button>
      </div>
      <div className="relative min-h-0 grow">
        {TYPES.map((type, index) => (
          // Out of sight, a list keeps its place.
          <div
            key={type}
            role="tabpanel"
            aria-label={titles[index]}
            inert={index !== tab}
            className={`absolute inset-0 flex flex-col ${index === tab ? "" : "invisible"}`}
          >
            {opened.includes(index) &&
              (accountId === undefined ? (
                <NoTransaction />
              ) : (
                <StatementLines
                  bankAccountId={accountId}
                  type={type}
                  filter={lastDays}
                  isOwner={false}
                  onTapTransaction={choice.onClickItemTransaction}
                  chosenId={chosen?.id}
                  empty={<NoTransaction />}
                />
              ))}
          </div>
        ))}
      </div>
      {chosen && <ItemSelectedTransaction transaction={chosen} onRemove={choice.removeSelectedTransaction} />}
    </>
  );
}
