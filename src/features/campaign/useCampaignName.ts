import { useRecord } from "../../core/state/Records.ts";
import { campaigns } from "./campaigns.ts";

interface Named {
  readonly id: string;
  readonly name?: string | null | undefined;
}

/** What the campaign is called that something belongs to, also once its owner has called it something else. */
export const useCampaignName = (campaign: Named | null | undefined): string | null | undefined =>
  useRecord(campaigns, campaign)?.name ?? campaign?.name;
