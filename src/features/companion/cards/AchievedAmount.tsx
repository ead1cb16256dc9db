import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { ProgressBar } from "../../campaign/cards/ProgressBar.tsx";
import { progressPercent } from "../../campaign/progress.ts";

interface Props {
  readonly donateAmount?: number | null | undefined;
  readonly targetAmount?: number | null | undefined;
  /** The campaign no longer runs: the bar is full, whatever came in. */
  readonly isOver: boolean;
  readonly text?: string;
}

/** What came in, and how much of the goal that is. The percentage counts every đồng, the bar whole hundredths. */
export function AchievedAmount({
  donateAmount,
  targetAmount,
  isOver,
  text = t("companion.achieve"),
}: Props): ReactNode {
  const [raised, goal] = [donateAmount ?? 0, targetAmount ?? 0];
  return (
    <>
      <ProgressBar
        targetAmount={goal && 100}
        actualAmount={Math.floor((raised * 100) / goal)}
        isFull={isOver}
        barHeight={4}
      />
      <span className="mt-2 flex justify-between gap-2 text-12 text-ink">
        <span className="min-w-0">
          {text}{" "}
          <b className="font-semibold whitespace-nowrap text-tag">
            {formatNumber(raised)} {t("base.vnd")}
          </b>
        </span>
        <b className={`font-semibold ${isOver ? "text-success-end" : "text-primary"}`}>
          {progressPercent(raised, goal)}
        </b>
      </span>
    </>
  );
}
