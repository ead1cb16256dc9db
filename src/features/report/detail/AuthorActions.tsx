import { useState, type ReactNode } from "react";
import { checkDaysBetweenTwoDates, formatServerDate } from "../../../core/formats/dates.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { GeneralDialog } from "../../../widgets/dialogs/GeneralDialog.tsx";
import type { DistributionReportModel } from "../records.ts";
import { exportReport } from "./exportReport.ts";
import type { ReportDetailViewModel } from "./ReportDetailViewModel.ts";

/** So many days after its campaign's end a report can still be exported. */
const EXPORT_DAYS = 30;

/** Asks before others see the report, or no longer do. A tap outside takes nothing for granted. */
async function confirmPublicUnpublic(isPublic: boolean): Promise<boolean> {
  const dialog = (
    <GeneralDialog<boolean>
      title={t(isPublic ? "distribution-report.title-confirm-unpublic" : "distribution-report.title-confirm-public")}
      message={t(
        isPublic ? "distribution-report.content-confirm-unpublic" : "distribution-report.content-confirm-public",
      )}
      cancelText={t("base.cancel")}
      okText={t(isPublic ? "distribution-report.action-unpublic" : "distribution-report.action-public")}
      onOk={(close) => close(true)}
    />
  );
  return (await navigator.open<boolean>(dialog, { kind: "dialog" }).result) === true;
}

interface Props {
  readonly model: ReportDetailViewModel;
  readonly report: DistributionReportModel;
}

/** What its author does with a whole report. */
export function AuthorActions({ model, report }: Props): ReactNode {
  const [now] = useState(() => new Date());
  const end = report.donateTargetSimpleDto?.endTime;
  const canExport = !end || checkDaysBetweenTwoDates(now, formatServerDate(end)) <= EXPORT_DAYS;
  const isPublic = report.activeStatus === "PUBLIC";

  const toggle = async () => {
    if (await confirmPublicUnpublic(isPublic)) await accepted(model.setPublic(!isPublic), {}, t("base.error-occurred"));
  };
  return (
    <ButtonRow className="px-4 pb-4">
      {canExport && (
        <SecondaryButton text={t("distribution-report.export-report")} onPressed={() => void exportReport(report)} />
      )}
      <PrimaryButton
        text={t(isPublic ? "distribution-report.action-unpublic" : "distribution-report.action-public")}
        onPressed={() => void toggle()}
      />
    </ButtonRow>
  );
}
