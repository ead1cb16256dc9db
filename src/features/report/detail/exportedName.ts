import { removeAccents } from "../../../core/formats/search.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import type { DistributionReportModel } from "../records.ts";

/** What the spreadsheet of a report is called. */
export function exportedName({ id, name, donateTargetSimpleDto: campaign }: DistributionReportModel): string {
  const title = campaign?.name ?? name;
  const written = removeAccents(isNullOrEmpty(title) ? id : title!).replaceAll(" ", "_");
  return campaign ? `bao_cao_phan_phoi_nguon_ung_ho_cho_muc_tieu_${written}` : written;
}
