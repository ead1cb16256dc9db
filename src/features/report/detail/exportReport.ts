import { NetworkException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { openFile, type OpenedFile } from "../../../platform/transfer/openFile.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import type { DistributionReportModel } from "../records.ts";
import { exportedName } from "./exportedName.ts";

const NOT_OPENED: Record<Exclude<OpenedFile, "opened">, string> = {
  "no-app": "distribution-report.do-not-have-any-app-can-open",
  failed: "distribution-report.open-file-error",
};

/** Puts a report on the device as a spreadsheet, and shows it there. */
export async function exportReport(report: DistributionReportModel): Promise<void> {
  try {
    await whileLoading(async () => {
      const sheet = await unlessLeft(DistributionReportClient.exportReport(report.id));
      const opened = await openFile(sheet, exportedName(report), ".xlsx");
      showToastSuccessMessage(t("distribution-report.export_success"));
      if (opened !== "opened") showToastErrorMessage(t(NOT_OPENED[opened]));
    });
  } catch (failure) {
    const isOffline = failure instanceof NetworkException;
    showFailure(failure, t(isOffline ? "error.network-error-title" : "distribution-report.export_failed"));
  }
}
