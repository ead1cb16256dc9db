import { useEffect, useImperativeHandle, type ReactNode, type Ref } from "react";
import { logError } from "../../core/log.ts";
import { useOwnViewModel, useViewState } from "../../core/ViewModel.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { donationChange } from "../donation/donationChange.ts";
import { AccountStatementWidget } from "../statement/cards/AccountStatementWidget.tsx";
import { AccountWeek } from "./AccountWeek.ts";

export interface AccountWeekHandle {
  /** Loads everything anew and returns to today. */
  refresh(): Promise<void>;
}

interface Props {
  readonly ref: Ref<AccountWeekHandle>;
  readonly bankAccountId: string;
  readonly userId: string;
  readonly isMyPage: boolean;
}

/** The week of somebody's charity account, on their page. Nothing shows until all of it is there. */
export function AccountWeekPart({ ref, bankAccountId, userId, isMyPage }: Props): ReactNode {
  const week = useOwnViewModel(() => new AccountWeek(bankAccountId));
  const { balance, reports } = useViewState(week, (state) => state);
  const load = (lastDay?: Date) =>
    week.load(lastDay).catch((failure: unknown) => logError("An account's week didn't come", failure));
  useImperativeHandle(ref, () => ({ refresh: () => load(new Date()) }));
  useEffect(() => {
    const renew = () =>
      void week.load().catch((failure: unknown) => logError("An account's week didn't come", failure));
    renew();
    return donationChange.sub(renew);
  }, [week]);

  if (!balance || !reports) return undefined;
  return (
    <AccountStatementWidget
      accountBalance={balance}
      reports={reports}
      isMyPage={isMyPage}
      userId={userId}
      onChangeWeek={(direction) => void attempt(() => week.goNextChart(direction))}
      onReturn={() => void load()}
    />
  );
}
