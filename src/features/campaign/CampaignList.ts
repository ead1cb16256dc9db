import { providerFamily } from "../../core/state/ViewModel.ts";
import { donationChange } from "../donation/donationChange.ts";
import type { FeedObject } from "../things/feedObjects.ts";
import { ObjectList } from "../things/ObjectList.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";
import { donateTargetChange } from "./donateTargetChange.ts";
import type { DonateTargetStatus } from "./enumerations.ts";
import type { DonateTarget } from "./records.ts";

/** Campaigns, whose place in a list may be another one once their owner has changed them. */
export class CampaignList<Cursor = string> extends ObjectList<DonateTarget, Cursor> {
  private readonly stopListening = donateTargetChange.sub(({ part }) => part === "campaign" && this.renewShown());

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  /** Who has yet to ask for the list will get it as it is then. */
  protected renewShown(): void {
    if (this.state.items) void this.renew();
  }

  protected override objectOf(record: DonateTarget): FeedObject {
    return { kind: "donateTarget", record };
  }
}

interface CampaignsOf {
  readonly userId: string;
  /** "UNAVAILABLE" stands for all that no longer run; without a status come all that people may see. */
  readonly status?: DonateTargetStatus;
}

/** Somebody's campaigns of a status, which a donation can complete. */
class UserCampaignList extends CampaignList {
  private readonly endings: readonly (() => void)[];

  constructor({ userId, status }: CampaignsOf) {
    super(async (cursor) => {
      const { list, nextPageId, count } = await DonateClient.getListDonateTarget(status, userId, cursor);
      return { items: list, next: nextPageId, total: count };
    });
    this.endings = [
      donationChange.sub(() => this.renewShown()),
      // Only the first page is asked for anew: further down, one that was paused would stay among the running ones.
      donateTargetChange.sub(({ donateTargetId }) => {
        const now = campaigns.get(donateTargetId)?.status;
        if (now !== undefined && status && status !== "UNAVAILABLE" && now !== status) this.remove(donateTargetId);
      }),
    ];
  }

  override dispose(): void {
    super.dispose();
    for (const end of this.endings) end();
  }
}

/** Somebody's campaigns. */
export const donateTargetListProvider = providerFamily((of: CampaignsOf) => new UserCampaignList(of));
