import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Name } from "../../../widgets/texts/Name.tsx";
import { HeaderPart } from "../../campaign/cards/HeaderPart.tsx";
import { isStopped } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { AchievedAmount } from "../cards/AchievedAmount.tsx";

/** What a campaign's companions collect for, and how far it has come. */
export function CampaignSummary({ campaign }: { campaign: DonateTarget }): ReactNode {
  const { name, owner, actualAmount, targetAmount } = campaign;
  return (
    <section>
      <h2 className="text-display-large text-18 wrap-anywhere">{name}</h2>
      <p className="text-headline-small mt-1 mb-4 flex gap-1">
        <span className="shrink-0">{t("companion.created-by")}</span>
        <Name verified={owner.verified} markColor="text-primary" className="text-primary">
          {owner.fullname}
        </Name>
      </p>
      <HeaderPart
        campaign={campaign}
        targetText={t("companion.campaign-amount")}
        timeText={t("companion.time-remaining")}
      />
      <div className="mt-4">
        <AchievedAmount
          donateAmount={actualAmount}
          targetAmount={targetAmount}
          isOver={isStopped(campaign)}
          text={t("companion.called")}
        />
      </div>
    </section>
  );
}
