import { Records } from "../../core/state/Records.ts";
import type { DonateTarget } from "./records.ts";

/** Only a campaign's own request gives these for certain; lists may leave them blank. */
const DETAILS = ["medias", "circumstances", "distributionReportId", "companionStatus"] as const;

const isBlank = (value: unknown) => value == null || (Array.isArray(value) && value.length === 0);

class Campaigns extends Records<DonateTarget> {
  protected override combine(sent: DonateTarget, known: DonateTarget): DonateTarget {
    const left = DETAILS.filter((key) => isBlank(sent[key])).map((key) => [key, known[key]]);
    return { ...known, ...sent, ...Object.fromEntries(left) };
  }
}

/**
 * The newest version of every campaign. Lists are taken in by `keep`, and the answer to a campaign's own request by
 * `keepWhole`, after which nothing of an older version is left.
 */
export const campaigns = new Campaigns();

/** What something was posted for, unless it has been deleted since: the server takes nothing more for that. */
export const stillThere = <Known extends Pick<DonateTarget, "id" | "deleted">>(
  campaign: Known | null | undefined,
): Known | undefined => (campaign && !campaign.deleted && campaigns.latest(campaign) ? campaign : undefined);
