import { PagedList } from "../../core/state/PagedList.ts";
import { leaveFeeds } from "../things/feedObjects.ts";
import { campaigns } from "./campaigns.ts";
import type { DonateTarget, DonateTargetNullable } from "./records.ts";

/** Tells which of such campaigns have to go, because they were deleted or belong to somebody who was blocked. */
export const whenCampaignsLeave = (drop: (leaves: (campaign: DonateTargetNullable) => boolean) => void): (() => void) =>
  leaveFeeds.sub((leaves) =>
    // Their id and owner decide, which both forms have.
    drop((record) => leaves({ kind: "donateTarget", record: record as unknown as DonateTarget })),
  );

/** Campaigns of which only the short form comes. What is deleted anywhere leaves it. */
export class ShortCampaignList extends PagedList<DonateTargetNullable, number> {
  private readonly stopLeaving = whenCampaignsLeave((leaves) => this.drop(leaves));

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  protected override accept(items: readonly DonateTargetNullable[]): readonly DonateTargetNullable[] {
    campaigns.keepNamed(items);
    return items.filter((item) => campaigns.latest(item));
  }
}
