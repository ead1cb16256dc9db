import type { ReactNode } from "react";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import type { PaidFilter } from "../DistributionReportClient.ts";
import { SpendingList } from "../SpendingList.ts";
import { SpendingRows } from "../SpendingRows.tsx";

interface Props {
  readonly reportId: string;
  readonly filter: PaidFilter;
}

/** The spendings of a report that a filter finds. */
export default function DonationReportSearchScreen({ reportId, filter }: Props): ReactNode {
  const list = useOwnViewModel(() => new SpendingList(reportId, filter));
  return (
    <>
      <MAppBar title={t("distribution-report.filter-result")} />
      <SpendingRows list={list} reportId={reportId} emptyText={t("distribution-report.list-expenditure-empty")} />
    </>
  );
}
