import type { DonateTargetStatus } from "../../core/enumerations/campaigns.ts";
import { PagedList } from "../../core/PagedList.ts";
import { providerFamily } from "../../core/ViewModel.ts";
import { leaveFeeds } from "../feed/feedObjects.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";
import type { DonateTarget } from "./records.ts";

/** A list of campaigns in pages. What it gets shows everywhere, and what is deleted or blocked anywhere leaves it. */
export class CampaignList<Cursor = string> extends PagedList<DonateTarget, Cursor> {
  private readonly stopLeaving = leaveFeeds.sub((leaves) =>
    this.drop((record) => leaves({ kind: "donateTarget", record })),
  );

  override dispose(): void {
    super.dispose();
    this.stopLeaving();
  }

  protected override learnKept(items: readonly DonateTarget[]): void {
    campaigns.keepUnknown(items);
  }

  protected override accept(items: readonly DonateTarget[]): readonly DonateTarget[] {
    campaigns.keep(items);
    return items.filter((item) => campaigns.latest(item));
  }
}

interface CampaignsOf {
  readonly userId: string;
  /** "UNAVAILABLE" stands for all that no longer run; without a status come all that people may see. */
  readonly status?: DonateTargetStatus;
}

/** Somebody's campaigns. */
export const donateTargetListProvider = providerFamily(
  ({ userId, status }: CampaignsOf) =>
    new CampaignList(async (cursor) => {
      const { list, nextPageId } = await DonateClient.getListDonateTarget(status, userId, cursor);
      return { items: list, next: nextPageId };
    }),
);
