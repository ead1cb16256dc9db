import { useCallback, type ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/distribution_paid_empty.svg";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { ItemDistributionReport } from "../cards/ItemDistributionReport.tsx";
import type { DistributionReportType } from "../enumerations.ts";
import type { DistributionReportModel } from "../records.ts";
import { reports } from "../reports.ts";
import { ReportList } from "./ReportList.ts";

interface RowProps {
  readonly report: DistributionReportModel;
  readonly isMine: boolean;
}

function Row({ report, isMine }: RowProps): ReactNode {
  const newest = useRecord(reports, report);
  return newest && <ItemDistributionReport report={newest} isMine={isMine} />;
}

interface TabProps {
  readonly userId: string;
  readonly type: DistributionReportType;
}

function Reports({ userId, type }: TabProps): ReactNode {
  const list = useOwnViewModel(() => new ReportList(userId, type));
  const isMine = useIsMe(userId);
  const drawReport = useCallback(
    (report: DistributionReportModel, index: number) => (
      <div className={`px-4 pb-1 ${index === 0 ? "pt-4" : ""}`}>
        <Row report={report} isMine={isMine} />
      </div>
    ),
    [isMine],
  );
  return (
    <PagedListView
      list={list}
      itemSize={70}
      empty={<NoDataWidget image={emptyPicture} text={t("distribution-report.do-not-have-any-distribution")} />}
      lastWords={<div className="h-4 pb-safe" />}
    >
      {drawReport}
    </PagedListView>
  );
}

/** All reports of somebody: how a campaign's money was spent, and on another tab what they got without one. */
export default function ListDistributionReportScreen({ userId }: { userId: string }): ReactNode {
  return (
    <>
      <MAppBar title={t("distribution-report.list-distribution-report")} />
      <TabPages
        titles={[t("distribution-report.attachment-target"), t("distribution-report.not-attachment-target")]}
        canSwipe={false}
      >
        <Reports userId={userId} type="ATTACH_TARGET" />
        <Reports userId={userId} type="NOT_ATTACH_TARGET" />
      </TabPages>
    </>
  );
}
