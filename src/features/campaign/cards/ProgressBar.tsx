import type { ReactNode } from "react";

interface Props {
  readonly targetAmount: number;
  readonly actualAmount: number;
  /** Full and green, however much came in. */
  readonly isFull?: boolean;
  readonly barHeight: number;
}

/** How much of its goal a campaign has raised. Without a goal there is nothing to show until it is over. */
export function ProgressBar({ targetAmount, actualAmount, isFull = false, barHeight }: Props): ReactNode {
  if (targetAmount <= 0 && !isFull) return null;
  const ratio = Math.min(1, actualAmount / targetAmount);
  return (
    <div className="overflow-hidden rounded-full bg-divider" style={{ height: barHeight }}>
      <div
        className={`h-full rounded-full bg-linear-to-r ${isFull ? "from-success to-success-end" : "from-[#ffc75a] to-error"}`}
        style={{ width: isFull ? "100%" : `${ratio * 100}%` }}
      />
    </div>
  );
}
