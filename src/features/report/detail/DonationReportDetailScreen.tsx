import { useEffect, type ReactNode } from "react";
import IconFilter from "~icons/tabler/adjustments-horizontal";
import IconPlus from "~icons/tabler/plus";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { LoadedRecord } from "../LoadedRecord.tsx";
import type { DistributionPaid, DistributionReportModel } from "../records.ts";
import { reports } from "../reports.ts";
import { openCreateDistributionReport, openDonationReportFilter } from "../routes.ts";
import type { SpendingList } from "../SpendingList.ts";
import { SpendingRows } from "../SpendingRows.tsx";
import { AuthorActions } from "./AuthorActions.tsx";
import { reportEditing } from "./editReport.ts";
import { ReportDetailViewModel } from "./ReportDetailViewModel.ts";
import { ReportFacts } from "./ReportFacts.tsx";

function SpendingsHeading({ list, onFilter }: { list: SpendingList; onFilter: () => void }): ReactNode {
  const count = useViewState(list, ({ items }) => items?.length);
  return (
    <div className="flex items-center gap-2 border-t-4 border-divider px-4 pt-6">
      <h2 className="text-display-large text-16">{t("distribution-report.paid-detail-by-day")}</h2>
      {count !== undefined && (
        <span className="rounded-full bg-peach px-2 py-0.5 text-12 font-semibold text-primary-dark">
          {formatNumber(count)}
        </span>
      )}
      <button
        type="button"
        aria-label={t("user-page.statement.filter")}
        onClick={onFilter}
        className="thumb ml-auto text-ink"
      >
        <IconFilter className="size-6" />
      </button>
    </div>
  );
}

interface ContentProps {
  readonly model: ReportDetailViewModel;
  readonly report: DistributionReportModel;
}

function Content({ model, report }: ContentProps): ReactNode {
  const { id } = report;
  const isAuthor = useIsMe(report.userSimpleDto?.id);

  const refresh = async () => {
    await model.report.load();
    const { failure } = model.report.state;
    if (failure !== undefined) showFailure(failure, t("base.fail_to_load"));
  };
  const addSpending = async () => {
    const added = await openCreateDistributionReport<DistributionPaid>({ reportId: id });
    if (added) model.spendings.add(added);
  };
  return (
    <>
      <SpendingRows
        list={model.spendings}
        reportId={id}
        emptyText={t("distribution-report.do-not-have-any-paid")}
        onRefresh={refresh}
        head={
          <>
            <ReportFacts report={report} editing={isAuthor ? reportEditing(model) : undefined} />
            {isAuthor && <AuthorActions model={model} report={report} />}
            <SpendingsHeading list={model.spendings} onFilter={() => void openDonationReportFilter({ reportId: id })} />
          </>
        }
        lastWords={<div className={isAuthor ? "h-30" : "h-8 pb-safe"} />}
      />
      {isAuthor && (
        <button
          type="button"
          aria-label={t("donation.add-spending")}
          onClick={() => void addSpending()}
          className="absolute right-4 bottom-13 grid size-14 place-items-center rounded-full bg-primary text-white shadow-lg active:brightness-90"
        >
          <IconPlus className="size-6" />
        </button>
      )}
    </>
  );
}

/** How somebody spent what they were given, for everybody to read and for its author to keep. */
export default function DonationReportDetailScreen({ id }: { id: string }): ReactNode {
  const model = useOwnViewModel(() => new ReportDetailViewModel(id));
  useEffect(() => void model.load(), [model]);
  return (
    <>
      <MAppBar title={t("distribution-report.donation-distribute-report")} />
      <LoadedRecord of={model.report} records={reports} onReload={() => void model.load()}>
        {(report) => <Content model={model} report={report} />}
      </LoadedRecord>
    </>
  );
}
