import { isSameData } from "../../core/state/isSameData.ts";
import { Records, useRecord } from "../../core/state/Records.ts";
import type { DonateTarget, DonateTargetNullable } from "./records.ts";

/** Only a campaign's own request gives these for certain; lists may leave them blank. */
const DETAILS = ["medias", "circumstances", "distributionReportId", "companionStatus"] as const;

/** What changes while a campaign runs, and its short form tells as well. */
const PROGRESS = [
  "name",
  "photo",
  "status",
  "paused",
  "endTime",
  "actualAmount",
  "targetAmount",
  "nbDonation",
  "nbDonator",
] as const;

const isBlank = (value: unknown) => value == null || (Array.isArray(value) && value.length === 0);

class Campaigns extends Records<DonateTarget> {
  /** Brings those that are known up to date by what the server just sent of them in their short form. */
  keepShort(items: readonly Pick<DonateTargetNullable, "id" | (typeof PROGRESS)[number]>[]): void {
    for (const item of items) {
      const known = this.get(item.id);
      if (!known) continue;
      const news = PROGRESS.filter((key) => item[key] != null && !isSameData(item[key], known[key]));
      // A page of posts names its campaign twenty times, and whatever shows it would be drawn anew.
      if (news.length > 0) this.keep([{ ...known, ...Object.fromEntries(news.map((key) => [key, item[key]])) }]);
    }
  }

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

  protected override combine(sent: DonateTarget, known: DonateTarget): DonateTarget {
    const left = DETAILS.filter((key) => isBlank(sent[key])).map((key) => [key, known[key]]);
    return { ...known, ...this.withSetting(sent), ...Object.fromEntries(left) };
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

/** The same for whatever names it, as it is called by now. */
export function useStillThere<Known extends Pick<DonateTarget, "id" | "deleted">>(
  campaign: Known | null | undefined,
): Known | DonateTarget | undefined {
  const newest = useRecord(campaigns, campaign);
  return stillThere(campaign) && newest;
}
