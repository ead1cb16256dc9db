import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { LoadedSection } from "../../../widgets/pages/LoadedSection.tsx";
import { AccountStatementWidget } from "../../statement/cards/AccountStatementWidget.tsx";
import type { BlockProps } from "./blocks.ts";

/** The week of somebody's charity account. */
export function StatementBlock({ model, profile, isMyPage }: BlockProps): ReactNode {
  const { week } = model;
  if (!week) return null;
  return (
    <LoadedSection
      className="px-4"
      of={week.figures}
      title={t("user-page.account-statement")}
      isEmpty={() => false}
      onRetry={() => void model.loadWeek()}
    >
      {({ balance, reports }) => (
        <AccountStatementWidget
          accountBalance={balance}
          reports={reports}
          isMyPage={isMyPage}
          userId={profile.id}
          onChangeWeek={(direction) => void attempt(() => week.goNextChart(direction))}
          onReturn={() => void model.loadWeek()}
        />
      )}
    </LoadedSection>
  );
}
