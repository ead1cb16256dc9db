import type { ReactNode } from "react";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { LoadedSection } from "../../../widgets/pages/LoadedSection.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ItemDistributionReport } from "../../report/cards/ItemDistributionReport.tsx";
import type { DistributionReportModel } from "../../report/records.ts";
import { reports } from "../../report/reports.ts";
import { openListDistributionReport } from "../../report/routes.ts";
import type { BlockProps } from "./blocks.ts";

function Reports({
  loaded,
  profile,
  isMyPage,
}: BlockProps & { loaded: readonly DistributionReportModel[] }): ReactNode {
  const newest = useRecords(reports, loaded);
  if (newest.length === 0) return null;
  return (
    <section className="border-b-8 border-fill px-4 pb-6">
      <SectionHeading
        title={t("distribution-report.list-distribution-report")}
        link={t("base.show-all")}
        onTap={() => void openListDistributionReport({ userId: profile.id })}
      />
      <div className="flex flex-col gap-3">
        {newest.map((report) => (
          <ItemDistributionReport key={report.id} report={report} isMine={isMyPage} />
        ))}
      </div>
    </section>
  );
}

/** How somebody spent the money that they were given. */
export function ReportsBlock(props: BlockProps): ReactNode {
  const { reports: list } = props.model;
  return (
    <LoadedSection
      className="px-4"
      of={list}
      title={t("distribution-report.list-distribution-report")}
      isEmpty={(loaded) => loaded.length === 0}
      onRetry={() => void list.load()}
    >
      {(loaded) => <Reports {...props} loaded={loaded} />}
    </LoadedSection>
  );
}
