import type { ReactNode } from "react";
import IconClock from "~icons/tabler/clock-hour-4";
import IconTarget from "~icons/tabler/target-arrow";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import type { DonateTarget, DonateTargetNullable } from "../records.ts";
import { TimeLeft } from "./TimeLeft.tsx";

interface FigureProps {
  readonly icon: ReactNode;
  readonly label: string;
  readonly value: ReactNode;
}

function Figure({ icon, label, value }: FigureProps): ReactNode {
  return (
    <div className="flex items-center gap-2">
      <span aria-hidden className="grid size-8 shrink-0 place-items-center rounded-full bg-peach text-primary">
        {icon}
      </span>
      <dl>
        <dt className="text-headline-small text-12">{label}</dt>
        <dd className="text-display-small">{value}</dd>
      </dl>
    </div>
  );
}

interface Props {
  readonly campaign: DonateTarget | DonateTargetNullable;
  readonly targetText?: string;
  readonly timeText?: string;
}

/** How much a campaign wants to raise, and how long it still runs. */
export function HeaderPart({
  campaign,
  targetText = t("donate-details.target-amount"),
  timeText = t("donate-details.time-left"),
}: Props): ReactNode {
  const { targetAmount } = campaign;
  const goal = targetAmount === 0 ? t("donate-details.no-target") : `${formatNumber(targetAmount)} ${t("base.vnd")}`;
  return (
    <div className="grid grid-cols-[minmax(56%,max-content)_1fr] gap-2">
      <Figure icon={<IconTarget className="size-5" />} label={targetText} value={targetAmount == null ? "" : goal} />
      <Figure
        icon={<IconClock className="size-5" />}
        label={timeText}
        value={<TimeLeft campaign={campaign} look="text" orNoLimit hasHeading />}
      />
    </div>
  );
}
