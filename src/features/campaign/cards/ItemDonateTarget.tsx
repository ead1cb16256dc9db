import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { campaigns } from "../campaigns.ts";
import { isOnGoing, progressPercent } from "../progress.ts";
import type { DonateTarget } from "../records.ts";
import { openDonateTargetDetail } from "../routes.ts";
import { ProgressBar } from "./ProgressBar.tsx";
import { TimeLeft } from "./TimeLeft.tsx";

interface Props {
  readonly width: number;
  readonly height: number;
  readonly data: DonateTarget;
  /** The signed-in user's own campaign: invites nobody to be the first. */
  readonly isOwner: boolean;
}

function Raised({ data, isOwner }: Pick<Props, "data" | "isOwner">): ReactNode {
  const { actualAmount, targetAmount } = data;
  if (!actualAmount && !isOwner)
    return t(isOnGoing(data) ? "donation.become-first-donator" : "donation.no-donator-yet");
  return (
    <>
      {t("donation.current")} <b className="font-semibold">{formatNumber(actualAmount)}</b>
      {targetAmount > 0 && ` / ${formatNumber(targetAmount)}`} {t("base.vnd")}
    </>
  );
}

/** A campaign as a picture with its figures on it. */
export function ItemDonateTarget({ width, height, data, isOwner }: Props): ReactNode {
  const campaign = useRecord(campaigns, data) ?? data;
  const { id, name, photo, actualAmount, targetAmount } = campaign;
  return (
    <button
      type="button"
      onClick={() => void openDonateTargetDetail({ donateTargetId: id })}
      className="relative shrink-0 overflow-hidden rounded-2xl text-left active:brightness-95"
      style={{ width, height }}
    >
      <Picture photo={photo} width={width} height={height} className="size-full bg-grey-light" />
      <TimeLeft campaign={campaign} look="label" />
      <span className="absolute inset-x-0 bottom-0 flex flex-col gap-0.75 bg-shade p-4 pt-10">
        <span className="text-display-large line-clamp-2 text-white">{name}</span>
        <span className="flex items-center gap-3 text-13 font-semibold text-white">
          <span className="grow">
            <ProgressBar
              targetAmount={targetAmount}
              actualAmount={actualAmount ?? 0}
              isFull={!isOnGoing(campaign)}
              barHeight={8}
            />
          </span>
          {progressPercent(actualAmount, targetAmount)}
        </span>
        <span className="text-headline-small text-white">
          <Raised data={campaign} isOwner={isOwner} />
        </span>
      </span>
    </button>
  );
}
