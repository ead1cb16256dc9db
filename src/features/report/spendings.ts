import { Records } from "../../core/state/Records.ts";
import type { DistributionPaid } from "./records.ts";

/** The newest version of every spending. */
export const spendings = new Records<DistributionPaid>({ holds: ["user", "medias"] });
