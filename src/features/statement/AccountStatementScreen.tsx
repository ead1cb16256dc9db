import { useEffect, useMemo, useState, type ReactNode } from "react";
import IconFilter from "~icons/tabler/adjustments-horizontal";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { InnerTabs } from "../../widgets/bars/InnerTabs.tsx";
import { ButtonRow } from "../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../widgets/buttons/SecondaryButton.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { PagedRows } from "../../widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { openCreateDistributionReport } from "../report/routes.ts";
import { AccountStatementViewModel } from "./AccountStatementViewModel.ts";
import { BankCardWidget } from "./BankCardWidget.tsx";
import { NoTransaction } from "./lines/NoTransaction.tsx";
import { LINE_HEIGHT, statementRow } from "./lines/statementRow.tsx";
import { openAccountStatementFilter, openTransactionHistoryTable, type StatementArguments } from "./routes.ts";
import type { StatementList } from "./statementList.ts";

const TABS = ["CREDIT", "DEBIT"] as const;

function useHasLines(list: StatementList): boolean {
  return useViewState(list, ({ items }) => (items?.length ?? 0) > 0);
}

/** What came to a charity account and went from it, open to everybody. */
export default function AccountStatementScreen({
  bankAccountId,
  isOwner,
  userId,
  toDate,
  type,
}: StatementArguments): ReactNode {
  const model = useOwnViewModel(() => new AccountStatementViewModel(bankAccountId, isOwner, toDate));
  const { lists } = model;
  const initial = type === "DEBIT" ? 1 : 0;
  const [tab, setTab] = useState(initial);
  useEffect(() => void model.loadHead(), [model]);

  const profile = useUserLogged();
  const canManage = isOwner && profile?.verified === true && profile.enableDonate;
  const hasLines = [useHasLines(lists.CREDIT), useHasLines(lists.DEBIT)].includes(true);
  const drawRow = useMemo(() => statementRow({ isOwner }), [isOwner]);

  const refresh = async () => {
    const shown = TABS[tab]!;
    await model.refresh(shown);
    const { items, failure } = lists[shown].state;
    if (items && failure !== undefined) showFailure(failure, t("base.fail_to_load"));
  };

  return (
    <>
      {canManage && (
        <footer className="order-last shrink-0 bg-white pb-safe shadow-top">
          <ButtonRow className="px-4 py-3">
            <SecondaryButton
              text={t("user-page.send-email-transaction")}
              onPressed={() => void openTransactionHistoryTable({ email: profile.email ?? undefined })}
            />
            {hasLines && (
              <PrimaryButton
                text={t("user-page.create-report")}
                onPressed={() => void openCreateDistributionReport()}
              />
            )}
          </ButtonRow>
        </footer>
      )}
      <RefreshArea onRefresh={refresh} className="isolate grow [--ring-inset:env(safe-area-inset-top)]">
        <BankCardWidget balance={model.balance} userId={userId} onRetry={() => model.retry()} />
        <div className="relative z-20 px-4 pb-2">
          <div className="flex items-center justify-between">
            <h2 className="text-display-large">{t("user-page.transaction-list")}</h2>
            <button
              type="button"
              aria-label={t("user-page.statement.filter")}
              onClick={() =>
                void openAccountStatementFilter({
                  bankAccountId,
                  isOwner,
                  selectedTab: tab,
                  toDate: model.state.toDate,
                  initialDays: 7,
                })
              }
              className="-mr-3 grid size-12 place-items-center text-ink"
            >
              <IconFilter className="size-6" />
            </button>
          </div>
          <p className="text-13 text-grey">
            {t(canManage ? "user-page.transaction-detail-user" : "user-page.transaction-detail")}
          </p>
        </div>
        <InnerTabs
          titles={[t("user-page.credit"), t("user-page.debit")]}
          initial={initial}
          onTap={(index) => {
            setTab(index);
            model.show(TABS[index]!);
          }}
        >
          {TABS.map((each) => (
            <PagedRows
              key={each}
              list={lists[each]}
              itemSize={LINE_HEIGHT}
              empty={<NoTransaction />}
              lastWords={<div className="h-8 pb-safe" />}
              onReload={() => model.retry()}
            >
              {drawRow}
            </PagedRows>
          ))}
        </InnerTabs>
      </RefreshArea>
    </>
  );
}
