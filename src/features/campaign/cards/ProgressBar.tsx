import type { ReactNode } from "react";

interface Props {
  readonly targetAmount: number;
  readonly actualAmount: number;
  /** Nothing is raised any more: the bar is full and green. */
  readonly isFinished?: boolean;
  readonly barHeight: number;
}

/** How much of its goal a campaign has raised. */
export function ProgressBar({ targetAmount, actualAmount, isFinished = false, barHeight }: Props): ReactNode {
  const ratio = targetAmount > 0 ? Math.min(1, actualAmount / targetAmount) : 0;
  return (
    <div className="overflow-hidden rounded-full bg-divider" style={{ height: barHeight }}>
      <div
        className={`h-full rounded-full bg-linear-to-r ${isFinished ? "from-success to-success-end" : "from-[#ffc75a] to-error"}`}
        style={{ width: isFinished ? "100%" : `${ratio * 100}%` }}
      />
    </div>
  );
}
