import type { DonateTargetStatus } from "../../core/enumerations/campaigns.ts";
import { providerFamily } from "../../core/ViewModel.ts";
import type { FeedObject } from "../feed/feedObjects.ts";
import { ObjectList } from "../feed/ObjectList.ts";
import { DonateClient } from "./DonateClient.ts";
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

/** Somebody's campaigns. */
export const donateTargetListProvider = providerFamily(
  ({ userId, status }: CampaignsOf) =>
    new CampaignList(async (cursor) => {
      const { list, nextPageId } = await DonateClient.getListDonateTarget(status, userId, cursor);
      return { items: list, next: nextPageId };
    }),
);
