import type { DonateTargetStatus } from "../../core/enumerations/campaigns.ts";
import { providerFamily } from "../../core/state/ViewModel.ts";
import { donationChange } from "../donation/donationChange.ts";
import type { FeedObject } from "../feed/feedObjects.ts";
import { ObjectList } from "../feed/ObjectList.ts";
import { DonateClient } from "./DonateClient.ts";
import { donateTargetChange } from "./donateTargetChange.ts";
import type { DonateTarget } from "./records.ts";

export class CampaignList<Cursor = string> extends ObjectList<DonateTarget, Cursor> {
  protected override objectOf(record: DonateTarget): FeedObject {
    return { kind: "donateTarget", record };
  }
}

interface CampaignsOf {
  readonly userId: string;
  /** "UNAVAILABLE" stands for all that no longer run; without a status come all that people may see. */
  readonly status?: DonateTargetStatus;
}

/** Somebody's campaigns of a status, which may be another one once their owner has changed them. */
class UserCampaignList extends CampaignList {
  private readonly endings: readonly (() => void)[];

  constructor({ userId, status }: CampaignsOf) {
    super(async (cursor) => {
      const { list, nextPageId, count } = await DonateClient.getListDonateTarget(status, userId, cursor);
      return { items: list, next: nextPageId, total: count };
    });
    const renew = () => {
      if (this.state.items) void this.renew();
    };
    this.endings = [donateTargetChange.sub(({ part }) => part === "campaign" && renew()), donationChange.sub(renew)];
  }

  override dispose(): void {
    super.dispose();
    for (const end of this.endings) end();
  }
}

/** Somebody's campaigns. */
export const donateTargetListProvider = providerFamily((of: CampaignsOf) => new UserCampaignList(of));
