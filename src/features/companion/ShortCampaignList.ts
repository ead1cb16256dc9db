import { PagedList } from "../../core/state/PagedList.ts";
import { campaigns } from "../campaign/campaigns.ts";
import type { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { leaveFeeds } from "../feed/feedObjects.ts";

/** Campaigns of which only the short form comes. What is deleted anywhere leaves it. */
export class ShortCampaignList extends PagedList<DonateTargetNullable, number> {
  private readonly stopLeaving = leaveFeeds.sub((leaves) =>
    // Their id and owner decide, which both forms have.
    this.drop((record) => leaves({ kind: "donateTarget", record: record as unknown as DonateTarget })),
  );

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  protected override accept(items: readonly DonateTargetNullable[]): readonly DonateTargetNullable[] {
    campaigns.keepShort(items);
    return items.filter((item) => campaigns.latest(item));
  }
}
