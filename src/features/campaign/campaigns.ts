import { Records, useRecord } from "../../core/state/Records.ts";
import type { DonateTarget } from "./records.ts";

class Campaigns extends Records<DonateTarget> {
  override keepWhole(item: DonateTarget): void {
    super.keepWhole(this.withSetting(item));
  }

  override keepChanged(item: DonateTarget): void {
    super.keepChanged(this.withSetting(item));
  }

  /** Even a campaign's own answer may leave out whether companions are accepted at once. Then what was known holds. */
  private withSetting(item: DonateTarget): DonateTarget {
    return { ...item, autoConfirm: item.autoConfirm ?? this.get(item.id)?.autoConfirm };
  }
}

/**
 * The newest version of every campaign. Lists are taken in by `keep`, and the answer to a campaign's own request by
 * `keepWhole`, after which nothing of an older version is left.
 */
export const campaigns = new Campaigns({
  holds: ["owner", "medias"],
  gone: ({ nbComment }) => (nbComment === 0 ? ["endTime", "lastComment"] : ["endTime"]),
});

/** What something was posted for, unless it has been deleted since: the server takes nothing more for that. */
export const stillThere = <Known extends Pick<DonateTarget, "id" | "deleted">>(
  campaign: Known | null | undefined,
): Known | undefined => (campaign && !campaign.deleted && campaigns.latest(campaign) ? campaign : undefined);

/** The same for whatever names it, as it is called by now. */
export function useStillThere<Known extends Pick<DonateTarget, "id" | "deleted">>(
  campaign: Known | null | undefined,
): Known | DonateTarget | undefined {
  const newest = useRecord(campaigns, campaign);
  return stillThere(campaign) && newest;
}
