import { expect, test } from "vitest";
import { DistributionReportModel } from "../records.ts";
import { exportedName } from "./exportedName.ts";

test("a report's spreadsheet is named after its campaign, after itself or, failing that, by its id", () => {
  const nameOf = (told: object) =>
    exportedName(DistributionReportModel.read({ id: "r1", createdTime: "2024-03-05T10:20:30", ...told }));
  const campaign = { id: "c1", createdTime: "2024-03-05T10:20:30", name: "Áo ấm" };
  expect(nameOf({ name: "Quỹ cứu trợ" })).toBe("Quy_cuu_tro");
  expect(nameOf({ donateTargetSimpleDto: campaign })).toBe("bao_cao_phan_phoi_nguon_ung_ho_cho_muc_tieu_Ao_am");
  expect(nameOf({ name: " " })).toBe("r1");
});
