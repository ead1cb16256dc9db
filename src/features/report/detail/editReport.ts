import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import type { DistributionReportModel } from "../records.ts";
import { isAmount, MOST_DIGITS } from "../spending/amounts.ts";
import { showEditReportSheet } from "./EditReportSheet.tsx";
import type { ReportDetailViewModel, ReportEdit } from "./ReportDetailViewModel.ts";

const LONGEST_NAME = 200;

function nameError(name: string): string | undefined {
  if (isNullOrEmpty(name)) return t("distribution-report.report-title-must-not-be-empty");
  return name.trim().length > LONGEST_NAME ? t("distribution-report.report-title-length-invalid") : undefined;
}

/** What a report's author does with the pencils beside what it tells. */
export function reportEditing(model: ReportDetailViewModel, report: DistributionReportModel) {
  const save = (changes: ReportEdit) => isDone(() => model.edit(changes), {}, t("base.error-occurred"));
  return {
    editName: () =>
      showEditReportSheet({
        title: t("distribution-report.report-name"),
        hintText: t("distribution-report.type-report-name"),
        start: report.name ?? "",
        maxLength: LONGEST_NAME,
        check: nameError,
        save: (name) => save({ name }),
      }),
    editDescription: () =>
      showEditReportSheet({
        title: t("distribution-report.report-description"),
        hintText: t("distribution-report.type-description"),
        start: report.description ?? "",
        isLong: true,
        maxLength: 500,
        save: (description) => save({ description }),
      }),
    editPlan: () =>
      showEditReportSheet({
        title: t("distribution-report.report-donation-amount"),
        hintText: t("distribution-report.type-report-donation-amount"),
        start: String(Math.trunc(report.intendAmount ?? 0)),
        isMoney: true,
        maxLength: MOST_DIGITS,
        check: (digits) => (isAmount(digits) ? undefined : t("error.invalid-money-amount")),
        save: (digits) => save({ intendAmount: Number(digits) }),
      }),
  };
}
