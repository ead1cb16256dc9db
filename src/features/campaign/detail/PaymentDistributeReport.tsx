import type { ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/distribution_paid_empty.svg";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { PaidByDay } from "../../report/cards/PaidByDay.tsx";
import type { DistributionPaid } from "../../report/records.ts";
import { openCreateDistributionReport, openDetailSpending, openDonationReportDetail } from "../../report/routes.ts";
import { spendings as allSpendings } from "../../report/spendings.ts";
import { DetailEmptyListWidget } from "./DetailEmptyListWidget.tsx";
import type { PartProps } from "./parts.ts";

interface Props extends PartProps {
  /** The newest few of the campaign's report. */
  readonly spendings: readonly DistributionPaid[];
}

/** What the money was spent on. */
export function PaymentDistributeReport({ spendings: known, campaign, isOwner }: Props): ReactNode {
  const spendings = useRecords(allSpendings, known);
  const reportId = campaign.distributionReportId;
  if (!reportId || (spendings.length === 0 && !isOwner)) return null;
  return (
    <section>
      <SectionHeading
        title={t("distribution-report.donation-distribute-report")}
        link={spendings.length > 0 ? t("base.show-all") : undefined}
        onTap={() => void openDonationReportDetail({ id: reportId })}
      />
      {spendings.length > 0 ? (
        <PaidByDay spendings={spendings} onTap={({ id }) => void openDetailSpending({ spendingId: id, reportId })} />
      ) : (
        <DetailEmptyListWidget
          title={t("distribution-report.you-do-not-have-any-paid")}
          description={t("distribution-report.start-create-new-distribution-paid")}
          buttonText={t("distribution-report.create-spending")}
          image={emptyPicture}
          onTap={() => void openCreateDistributionReport({ donateTargetId: campaign.id, reportId })}
        />
      )}
    </section>
  );
}
