import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { campaigns } from "../campaigns.ts";
import { isFinished, progressPercent } from "../progress.ts";
import type { OwnTarget } from "../routes.ts";
import { ProgressBar } from "./ProgressBar.tsx";
import { TimeLeft } from "./TimeLeft.tsx";

interface Props {
  readonly data: OwnTarget;
  readonly onTap?: (campaign: OwnTarget) => void;
  readonly isChosen?: boolean;
  /** A class. */
  readonly backgroundColor?: string;
}

/** One of the user's own campaigns, to choose or as it was chosen. */
export function DonateTargetListItemSearch({ data, onTap, isChosen, backgroundColor = "bg-fill" }: Props): ReactNode {
  const campaign = useRecord(campaigns, data) ?? data;
  const { name, photo } = campaign;
  const [raised, targetAmount] = [campaign.actualAmount ?? 0, campaign.targetAmount ?? 0];
  const isFull = isFinished(campaign);
  // What a post or donation names may be its name alone, until its own answer is there.
  const isKnown = campaign.actualAmount != null || campaigns.isWhole(campaign.id);
  const Card = onTap ? "button" : "div";
  return (
    <div className="pb-2">
      <Card
        {...(onTap && { type: "button", onClick: () => onTap(campaign), "aria-pressed": isChosen })}
        className={`relative flex w-full items-center gap-3 rounded-2xl p-3 pr-4 text-left ${backgroundColor} ${onTap ? "active:brightness-95" : ""}`}
      >
        <Picture
          photo={photo}
          width={104}
          height={104}
          className="size-26 shrink-0 rounded-lg bg-divider"
          {...(!isKnown && { fallback: NO_PICTURE })}
        />
        <span className="min-w-0 grow text-12">
          <span className="text-display-small mb-4 line-clamp-2">{name}</span>
          <span className={isKnown ? "" : "invisible"}>
            <span className="block text-grey">
              {t("donation.current")}{" "}
              <span className="whitespace-nowrap">
                {formatNumber(raised)} {t("base.vnd")}
              </span>
            </span>
            <span className="mt-2 flex items-center gap-1">
              <span className="grow">
                <ProgressBar
                  targetAmount={targetAmount && 100}
                  // Only whole parts of a hundred count, so that nothing looks full before it is.
                  actualAmount={Math.floor((raised * 100) / targetAmount)}
                  isFull={isFull}
                  barHeight={6}
                />
              </span>
              <b className={`min-w-8.25 text-right font-semibold ${isFull ? "text-success-end" : "text-primary"}`}>
                {progressPercent(raised, targetAmount)}
              </b>
            </span>
          </span>
        </span>
        <TimeLeft campaign={campaign} look="flag" stoppedBy={[]} inDays />
      </Card>
    </div>
  );
}
