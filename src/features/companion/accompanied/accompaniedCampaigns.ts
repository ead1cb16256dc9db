import { Records } from "../../../core/state/Records.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import type { DonateTargetNullable } from "../../campaign/records.ts";
import { ShortCampaignList } from "../../campaign/ShortCampaignList.ts";
import { UserClient } from "../../profile/UserClient.ts";
import type { AccompanyType } from "../enumerations.ts";

/** The signed-in user's own campaigns that others accompany, with the newest number of these. The rest: see `campaigns`. */
export const accompaniedCampaigns = new Records<DonateTargetNullable>();

export class AccompaniedCampaignList extends ShortCampaignList {
  /** One that its owner has changed may look different, or belong among the others now. */
  private readonly stopListening = donateTargetChange.sub(({ part }) => {
    if (part === "campaign" && this.state.items) void this.renew();
  });

  constructor(type: AccompanyType) {
    super(UserClient.getListCompanionDonateTarget(type === "RUNNING"));
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  protected override accept(items: readonly DonateTargetNullable[]): readonly DonateTargetNullable[] {
    accompaniedCampaigns.keep(items);
    return super.accept(items);
  }
}

/** Has the list say at once how many accompany a campaign now. */
export function updateCompanionNumber(campaignId: string, newNumber: (before: number) => number): void {
  accompaniedCampaigns.change(campaignId, ({ companionNumber }) => ({
    companionNumber: Math.max(0, newNumber(companionNumber ?? 0)),
  }));
}
