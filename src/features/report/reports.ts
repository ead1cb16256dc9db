import { Records } from "../../core/state/Records.ts";
import type { DistributionReportModel } from "./records.ts";

/** The newest version of every report. */
export const reports = new Records<DistributionReportModel>({ holds: ["userSimpleDto", "donateTargetSimpleDto"] });
