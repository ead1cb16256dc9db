import { useRecord } from "../../core/state/Records.ts";
import { campaigns } from "../campaign/campaigns.ts";
import type { DistributionReportModel } from "./records.ts";

type About = Pick<DistributionReportModel, "name" | "donateTargetSimpleDto">;

/** What a report's campaign is called, also once its owner has called it something else. */
export function useCampaignName({ name, donateTargetSimpleDto: campaign }: About): string | null | undefined {
  return useRecord(campaigns, campaign)?.name ?? campaign?.name ?? name;
}
