import type { ReactNode } from "react";
import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { useCampaignName } from "../../campaign/useCampaignName.ts";
import type { DistributionReportModel } from "../records.ts";
import { openDonationReportDetail } from "../routes.ts";

interface Props {
  readonly report: DistributionReportModel;
  /** Its author also sees whether others can. */
  readonly isMine: boolean;
}

function Status({ isPublic }: { isPublic: boolean }): ReactNode {
  return (
    <span className={`shrink-0 ${isPublic ? "text-success" : "text-error"}`}>
      {t(isPublic ? "distribution-report.public" : "distribution-report.unpublic")}
    </span>
  );
}

/** One report of a list: how much it accounts for, and what for. */
export function ItemDistributionReport({ report, isMine }: Props): ReactNode {
  const { id, totalAmountSpent, name, donateTargetSimpleDto: campaign, activeStatus, createdTime } = report;
  const campaignName = useCampaignName(report.donateTargetSimpleDto) ?? report.name;
  const date = <span className="shrink-0">{formatStringDateToString(formatServerDate(createdTime))}</span>;
  return (
    <button
      type="button"
      onClick={() => void openDonationReportDetail({ id })}
      className="text-headline-small block w-full rounded-xl bg-fill px-4 py-2 text-left active:brightness-95"
    >
      <span className="flex flex-wrap gap-x-1">
        {t("distribution-report.payment-sum")}{" "}
        <b className="grow font-semibold whitespace-nowrap text-ink">
          {formatNumber(totalAmountSpent)} {t("base.vnd")}
        </b>
        {isMine ? <Status isPublic={activeStatus === "PUBLIC"} /> : date}
      </span>
      <span className="mt-2 line-clamp-2 wrap-anywhere text-ink">
        {campaign ? (
          <>
            {t("distribution-report.target")} <span className="text-primary">{campaignName}</span>
          </>
        ) : (
          name
        )}
      </span>
      {isMine && <span className="mt-2 block text-12">{date}</span>}
    </button>
  );
}
