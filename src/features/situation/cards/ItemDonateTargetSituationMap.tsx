/*
 * Draws a campaign as one large button that leads to its detail page, with its owner, the sum
 * raised and a progress bar. Whether it is still running is asked once and decides both how the
 * bar is filled and which colour the percentage has.
 */
import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { ProgressBar } from "../../campaign/cards/ProgressBar.tsx";
import { TimeLeft } from "../../campaign/cards/TimeLeft.tsx";
import { isOnGoing, progressPercent } from "../../campaign/progress.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import type { HelpingCampaign } from "../detailSituation.ts";

/** A campaign that helps somebody in need. */
export function ItemDonateTargetSituationMap({ campaign }: { campaign: HelpingCampaign }): ReactNode {
  // Both amounts may be missing. The bar and the printed sum then count them as 0, while
  // progressPercent is given a missing raised sum as it is and has to cope with it.
  const { id, name, photo, owner, actualAmount, targetAmount } = campaign;
  // A campaign that no longer runs passes isFull whatever it has raised: one that stopped at 300
  // of 1000 is marked full, while its percentage is still worked out from 300 and 1000.
  const isRunning = isOnGoing(campaign);
  // The text is built of spans because a button may hold only phrasing content, not divs or
  // paragraphs.
  return (
    <button
      type="button"
      onClick={() => void openDonateTargetDetail({ donateTargetId: id })}
      className="relative flex w-full gap-3 rounded-2xl bg-fill p-3 text-left active:brightness-95"
    >
      <Picture photo={photo} width={96} height={96} className="size-24 shrink-0 rounded-lg bg-divider" />
      <span className="flex min-w-0 grow flex-col">
        <span className="text-display-small line-clamp-2">{name}</span>
        <span className="text-body-small mt-1 mb-auto flex gap-1 pb-2">
          <span className="shrink-0">{t("donate-details.created-by")}</span>
          <Name verified={owner?.verified} className="text-tag">
            {owner?.fullname}
          </Name>
        </span>
        <ProgressBar
          targetAmount={targetAmount ?? 0}
          actualAmount={actualAmount ?? 0}
          isFull={!isRunning}
          barHeight={4}
        />
        <span className="mt-2 flex justify-between gap-2 text-12 text-ink">
          <span className="min-w-0">
            {t("donation.current")}{" "}
            <b className="font-semibold whitespace-nowrap">
              {formatNumber(actualAmount ?? 0)} {t("base.vnd")}
            </b>
          </span>
          <b className={`font-semibold ${isRunning ? "text-primary" : "text-success-end"}`}>
            {progressPercent(actualAmount, targetAmount ?? 0)}
          </b>
        </span>
      </span>
      <TimeLeft campaign={campaign} look="flag" />
    </button>
  );
}
