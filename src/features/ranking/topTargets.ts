import type { TopTargetType } from "../../core/enumerations/campaigns.ts";
import { provider, providerFamily } from "../../core/ViewModel.ts";
import { CampaignList } from "../campaign/CampaignList.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import type { DonateTarget } from "../campaign/records.ts";

const strip = (load: () => Promise<readonly DonateTarget[]>) =>
  provider(() => new CampaignList(async () => ({ items: await load(), next: null })));

/** The best of each ranking, for the home screen. */
export const topTargetsInHome = {
  HIGHLIGHT: strip(DonateClient.topOutstandingDonateHome),
  RECENTLY: strip(DonateClient.topRecentDonateHome),
};

interface Search {
  readonly type: TopTargetType;
  /** Empty for the whole ranking. */
  readonly keyword: string;
}

/** A ranking of campaigns, or those of it that a keyword finds. */
export const topTargetProvider = providerFamily(
  ({ type, keyword }: Search) =>
    new CampaignList<number>((pageNumber = 1) => DonateClient.loadTopDonate(keyword || undefined, pageNumber, type)),
);
