import { comingPage } from "../../widgets/comingPage.ts";
import type { DonateTarget } from "../campaign/records.ts";

/** Begins to tell how a campaign's money is spent. */
export const openCreateDistributionReport = comingPage<{ donateTarget: DonateTarget }>("/create_distribution_report");
