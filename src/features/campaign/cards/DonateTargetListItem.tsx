import type { ReactNode } from "react";
import type { TargetSearchType } from "../../../core/enumerations.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { shortened } from "../../../core/formats/shortened.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { campaigns } from "../campaigns.ts";
import { isStopped, progressPercent } from "../progress.ts";
import type { DonateTarget } from "../records.ts";
import { ProgressBar } from "./ProgressBar.tsx";
import { TimeLeft } from "./TimeLeft.tsx";

interface Props {
  readonly data: DonateTarget;
  readonly onTap?: (campaign: DonateTarget) => void;
  /** The order of the search that found it, which decides what is told of its progress. */
  readonly searchType?: TargetSearchType | undefined;
}

function Amount({ of }: { of: number }): ReactNode {
  return (
    <b className="font-semibold whitespace-nowrap text-tag">
      {formatNumber(of)} {t("base.vnd")}
    </b>
  );
}

function ProgressText({ data, searchType }: Props): ReactNode {
  const { actualAmount, targetAmount, nbDonation } = data;
  const raised = actualAmount ?? 0;
  if (searchType === "BEST_FEATURED") {
    return (
      <span className="text-tag">
        <b className="font-semibold">{formatNumber(nbDonation)}</b> {t("search.number-donation", nbDonation ?? 0)}
      </span>
    );
  }
  if (searchType === "COMING_COMPLETED" && targetAmount > 0) {
    if (raised >= targetAmount) return t("search.completed-target");
    return (
      <>
        {t("search.need-more")} <Amount of={targetAmount - raised} />
      </>
    );
  }
  return (
    <>
      {t("donation.current")} <Amount of={raised} />
    </>
  );
}

/** A campaign as a row of a list. */
export function DonateTargetListItem({ data, onTap, searchType }: Props): ReactNode {
  const campaign = useRecord(campaigns, data) ?? data;
  const { name, photo, owner, actualAmount, targetAmount } = campaign;
  return (
    <div className="pb-2">
      <button
        type="button"
        onClick={() => onTap?.(campaign)}
        className="relative flex w-full gap-3 rounded-2xl bg-fill p-3 pr-4 text-left active:brightness-95"
      >
        <Picture photo={photo} width={104} height={104} className="size-26 shrink-0 rounded-lg" />
        <span className="flex min-w-0 grow flex-col">
          <span className="text-display-small line-clamp-2">{name}</span>
          <span className="text-body-small mt-1 mb-auto pb-2 text-grey">
            {t("donate-details.created-by")} <Name verified={owner.verified}>{shortened(owner.fullname, 17, 15)}</Name>
          </span>
          <ProgressBar
            targetAmount={targetAmount}
            actualAmount={actualAmount ?? 0}
            isFull={isStopped(campaign)}
            barHeight={4}
          />
          <span className="mt-2 flex justify-between gap-2 text-12 text-ink">
            <span className="min-w-0">
              <ProgressText data={campaign} searchType={searchType} />
            </span>
            <b className={`font-semibold ${isStopped(campaign) ? "text-success-end" : "text-primary"}`}>
              {progressPercent(actualAmount, targetAmount)}
            </b>
          </span>
        </span>
        <TimeLeft campaign={campaign} look="flag" stoppedBy={[]} />
      </button>
    </div>
  );
}
