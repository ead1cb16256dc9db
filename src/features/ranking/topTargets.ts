import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { AskedAhead } from "../../core/state/AskedAhead.ts";
import { keepForNextRun } from "../../core/state/keepForNextRun.ts";
import { provider, providerFamily } from "../../core/state/ViewModel.ts";
import { CampaignList } from "../campaign/CampaignList.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import type { TopTargetType } from "../campaign/enumerations.ts";
import { DonateTarget } from "../campaign/records.ts";
import { tellingFirst } from "./tellingFirst.ts";

/** More of a strip than one sees before pushing it along. */
const KEPT = 3;

const keptOutstanding = preference("outstandingCampaigns", s.listOf(DonateTarget), { later: true });

function strip(load: () => Promise<readonly DonateTarget[]>): CampaignList<null> {
  const list = new CampaignList(async () => ({ items: await load(), next: null }));
  // The place that is kept for them is given up at the first failure, not with each further try.
  list.store.subscribe(({ items, failure }) => {
    if (!items && failure !== undefined) list.show([]);
  });
  return list;
}

/** They are the first thing that a new user sees. */
export const outstandingAhead = new AskedAhead(() => DonateClient.topOutstandingDonateHome());

/** The outstanding campaigns stand above the posts, which would jump at each start if the last ones weren't kept. */
function outstandingStrip(): CampaignList<null> {
  const list = strip(() => outstandingAhead.take(""));
  keepForNextRun(list, keptOutstanding, KEPT);
  return list;
}

/** The best of each ranking, for the home screen. */
export const topTargetsInHome = {
  HIGHLIGHT: provider(outstandingStrip),
  RECENTLY: provider(() => strip(DonateClient.topRecentDonateHome)),
};

interface Search {
  readonly type: TopTargetType;
  /** Empty for the whole ranking. */
  readonly keyword: string;
}

function renewStrips(): void {
  for (const type of ["HIGHLIGHT", "RECENTLY"] as const) void topTargetsInHome[type].read().renew();
}

/** A ranking of campaigns, or those of it that a keyword finds. Who opens it finds the strips as new. */
export const topTargetProvider = providerFamily(({ type, keyword }: Search) => {
  const load = DonateClient.loadTopDonate(keyword || undefined, type);
  return new CampaignList<number>(keyword ? load : tellingFirst(load, renewStrips));
});
