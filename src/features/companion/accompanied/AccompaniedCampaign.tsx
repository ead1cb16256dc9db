import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { ProgressBar } from "../../campaign/cards/ProgressBar.tsx";
import { TimeLeft } from "../../campaign/cards/TimeLeft.tsx";
import type { DonateTargetNullable } from "../../campaign/records.ts";
import { openCompanionManagement } from "../routes.ts";
import { accompaniedCampaigns } from "./accompaniedCampaigns.ts";

/** One of the user's own campaigns, with how many accompany it. A tap leads to them. */
export function AccompaniedCampaign({ campaign }: { campaign: DonateTargetNullable }): ReactNode {
  const companions = (useRecord(accompaniedCampaigns, campaign) ?? campaign).companionNumber ?? 0;
  const newest = useRecord(campaigns, campaign) ?? campaign;
  const [raised, goal] = [newest.actualAmount ?? 0, newest.targetAmount ?? 0];
  return (
    <button
      type="button"
      onClick={() => void openCompanionManagement({ donateTargetId: newest.id })}
      className="relative flex w-full gap-3 rounded-2xl bg-fill p-3 pr-4 text-left active:brightness-95"
    >
      <Picture photo={newest.photo} width={96} height={96} className="size-24 shrink-0 rounded-lg" />
      <span className="flex min-w-0 grow flex-col">
        <span className="text-display-small truncate">{newest.name}</span>
        <span className="text-body-small mt-1 mb-auto pb-2 text-grey">
          {t("accompany-donate-target.have")} <b className="font-semibold text-primary">{formatNumber(companions)}</b>{" "}
          {t("accompany-donate-target.account-accompany", companions)}
        </span>
        <ProgressBar targetAmount={goal} actualAmount={raised} isFull={goal > 0 && raised >= goal} barHeight={4} />
        <span className="mt-2 flex justify-between gap-2 text-12 text-ink">
          <span className="min-w-0">
            {t("donation.current")}{" "}
            <b className="font-semibold whitespace-nowrap">{t("donation.currency-vnd", formatNumber(raised))}</b>
          </span>
          <b className="font-semibold text-primary">
            {goal > 0 && `${formatNumber(Math.round((raised * 100) / goal))}%`}
          </b>
        </span>
      </span>
      <TimeLeft campaign={newest} look="stateFlag" stoppedBy={["PAUSE"]} />
    </button>
  );
}
