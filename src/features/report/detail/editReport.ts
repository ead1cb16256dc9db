import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { attempt, isDone } from "../../../widgets/dialogs/attempt.ts";
import { tellDone, unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { tellGone } from "../../../widgets/dialogs/tellGone.ts";
import type { ReportEdit } from "../DistributionReportClient.ts";
import type { DistributionReportModel } from "../records.ts";
import { isAmount, MOST_DIGITS } from "../spending/amounts.ts";
import { showEditReportSheet, type EditReportSheetProps } from "./EditReportSheet.tsx";
import type { ReportDetailViewModel } from "./ReportDetailViewModel.ts";

const LONGEST_NAME = 200;

function nameError(name: string): string | undefined {
  if (isNullOrEmpty(name)) return t("distribution-report.report-title-must-not-be-empty");
  return name.trim().length > LONGEST_NAME ? t("distribution-report.report-title-length-invalid") : undefined;
}

/** What a report's author does with the pencils beside what it tells. */
export function reportEditing(model: ReportDetailViewModel) {
  const refusals = { "invalid-distribution-report-id": tellGone };
  const save = async (changes: ReportEdit) => {
    const { topPage } = navigator;
    const isSaved = await isDone(() => model.edit(changes), refusals, t("base.error-occurred"));
    if (isSaved) tellDone(topPage, t("update-profile.update-success"));
    return isSaved;
  };
  /** With what the server has now: it may have been changed on another phone. */
  const edit = (sheetOf: (newest: DistributionReportModel) => Omit<EditReportSheetProps, "reportId">) => async () => {
    const newest = await attempt(() => unlessLeft(model.read()), refusals, t("base.fail_to_load"));
    if (newest) showEditReportSheet({ reportId: newest.id, ...sheetOf(newest) });
  };
  return {
    editName: edit((report) => ({
      title: t("distribution-report.report-name"),
      hintText: t("distribution-report.type-report-name"),
      start: report.name ?? "",
      maxLength: LONGEST_NAME,
      check: nameError,
      save: (name) => save({ name }),
    })),
    editDescription: edit((report) => ({
      title: t("distribution-report.report-description"),
      hintText: t("distribution-report.type-description"),
      start: report.description ?? "",
      isLong: true,
      maxLength: 500,
      save: (description) => save({ description }),
    })),
    editPlan: edit((report) => ({
      title: t("distribution-report.report-donation-amount"),
      hintText: t("distribution-report.type-report-donation-amount"),
      start: String(Math.trunc(report.intendAmount ?? 0)),
      isMoney: true,
      maxLength: MOST_DIGITS,
      check: (digits) => (isAmount(digits) ? undefined : t("error.invalid-money-amount")),
      save: (digits) => save({ intendAmount: Number(digits) }),
    })),
  };
}
