import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { AccountStatementWidget } from "../../statement/cards/AccountStatementWidget.tsx";
import type { AccountWeek } from "./AccountWeek.ts";
import type { BlockProps } from "./blocks.ts";

function Week({ week, model, profile, isMyPage }: BlockProps & { week: AccountWeek }): ReactNode {
  const { balance, reports } = useViewState(week, (state) => state);
  if (!balance || !reports) return null;
  return (
    <AccountStatementWidget
      accountBalance={balance}
      reports={reports}
      isMyPage={isMyPage}
      userId={profile.id}
      onChangeWeek={(direction) => void attempt(() => week.goNextChart(direction))}
      onReturn={() => void model.loadWeek()}
    />
  );
}

/** The week of somebody's charity account. Nothing shows until all of it is there. */
export function StatementBlock(props: BlockProps): ReactNode {
  const { week } = props.model;
  return week && <Week {...props} week={week} />;
}
