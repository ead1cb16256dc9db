import type { AccountType } from "../../core/enumerations/accounts.ts";
import { PagedList } from "../../core/PagedList.ts";
import type { UserSimpleWithCountDonateCountLike } from "../../core/users.ts";
import { provider, providerFamily } from "../../core/ViewModel.ts";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { DonateClient } from "../campaign/DonateClient.ts";
import { openDonateCompanion } from "../companion/routes.ts";
import { openChooseDonateTarget } from "../donation/routes.ts";
import { learnFollows } from "../profile/follows.ts";
import { RankingClient } from "./RankingClient.ts";

export type Fundraiser = UserSimpleWithCountDonateCountLike;

export const topFundraisingTitle: Record<AccountType, string> = {
  INDIVIDUAL: "top-account-fundraising.top-personal",
  ORG: "top-account-fundraising.top-org",
};

class FundraiserList extends PagedList<Fundraiser, number> {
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

/** A ranking of who raises money, or those of it whom a keyword finds. */
export const topFundraisingListProvider = providerFamily(
  ({ type, keyword }: Search) => new FundraiserList(RankingClient.getAccountIndividualOrOrgFundraising(keyword, type)),
);

/** Takes a donation to somebody: to their only running campaign, to the one that the user chooses, or to none. */
export async function donateTo({ id: userId, fullname }: Fundraiser): Promise<void> {
  try {
    const { list } = await whileLoading(() => DonateClient.getListDonateTarget("ON_GOING", userId));
    const [first, second] = list;
    if (second) void openChooseDonateTarget({ userId });
    else if (first) void openDonateCompanion({ userId, donateTargetId: first.id });
    else void openDonateCompanion({ userId, fullname });
  } catch (failure) {
    showFailure(failure);
  }
}
