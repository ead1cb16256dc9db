import type { AccountType } from "../../core/enumerations.ts";
import type { UserSimpleWithCountDonateCountLike } from "../../core/records/users.ts";
import { PagedList } from "../../core/state/PagedList.ts";
import { provider, providerFamily } from "../../core/state/ViewModel.ts";
import { learnFollows, newBlock } from "../profile/follows.ts";
import { RankingClient } from "./RankingClient.ts";
import { tellingFirst } from "./tellingFirst.ts";

export type Fundraiser = UserSimpleWithCountDonateCountLike;

export const topFundraisingTitle: Record<AccountType, string> = {
  INDIVIDUAL: "top-account-fundraising.top-personal",
  ORG: "top-account-fundraising.top-org",
};

/** Whom the user blocks leaves it. */
class FundraiserList extends PagedList<Fundraiser, number> {
  private readonly stopListening = newBlock.sub((id) => this.remove(id));

  override dispose(): void {
    super.dispose();
    this.stopListening();
  }

  protected override accept(items: readonly Fundraiser[]): readonly Fundraiser[] {
    learnFollows(items);
    return items;
  }
}

const strip = (type: AccountType) =>
  provider(
    () =>
      new FundraiserList(async () => ({
        items: await RankingClient.getTopAccountIndividualOrOrgFundraising(type),
        next: null,
      })),
  );

/** The best of each ranking, for the home screen. */
export const topFundraisersInHome = { INDIVIDUAL: strip("INDIVIDUAL"), ORG: strip("ORG") };

interface Search {
  readonly type: AccountType;
  /** Empty for the whole ranking. */
  readonly keyword: string;
}

/** So many of a whole ranking are as good as the strip's own. */
const IN_HOME = 10;

/** A ranking of who raises money, or those of it whom a keyword finds. Who opens it finds the strip as new. */
export const topFundraisingListProvider = providerFamily(({ type, keyword }: Search) => {
  const load = RankingClient.getAccountIndividualOrOrgFundraising(keyword, type);
  const renewStrip = (best: readonly Fundraiser[]) => topFundraisersInHome[type].read().show(best.slice(0, IN_HOME));
  return new FundraiserList(keyword ? load : tellingFirst(load, renewStrip));
});
