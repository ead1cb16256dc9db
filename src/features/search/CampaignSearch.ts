import type { TargetSearchType } from "../../core/enumerations.ts";
import type { UserSimple } from "../../core/records/users.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { PagedList, type LoadPage } from "../../core/state/PagedList.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { Sampler } from "../../core/timing/pace.ts";
import type { ChooseAddressArgument } from "../address/records.ts";
import { CampaignList } from "../campaign/CampaignList.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { followedRaisers } from "../profile/people/followLists.ts";
import type { CategorySituation } from "../situation/records.ts";
import type { SearchController } from "./SearchController.ts";

interface CampaignSearchState {
  /** Nothing until something was typed. */
  readonly keyword: string | undefined;
  readonly sort: TargetSearchType;
  /** Whose campaigns are wanted, in the order of choosing; those of everybody while it is empty. */
  readonly ownerIds: readonly string[];
  readonly address: ChooseAddressArgument | undefined;
  readonly category: CategorySituation | undefined;
}

const find =
  ({ keyword, sort, ownerIds, address, category }: CampaignSearchState): LoadPage<DonateTarget, string> =>
  async (cursor) => {
    const wanted = { keyword, targetSearchType: sort, ownerIds, address, categoryId: category?.id ?? undefined };
    const { list, nextPageId } = await HomeClient.searchDonateTarget(wanted, cursor);
    return { items: list, next: nextPageId || undefined };
  };

/** Who isn't signed in follows nobody. */
const findOwners = (name: string): LoadPage<UserSimple, string> =>
  getTokenInfo() ? followedRaisers(name) : async () => ({ items: [], next: undefined });

/** Looks for campaigns at every key and every choice. */
export class CampaignSearch extends ViewModel<CampaignSearchState> {
  readonly found: CampaignList;
  /** The followed accounts among which to choose owners. */
  readonly owners = new PagedList(findOwners(""));
  private ownerName = "";
  private readonly sampler = new Sampler();
  private readonly stopListening: () => void;

  constructor(controller: SearchController) {
    super({
      keyword: controller.keyword,
      sort: "LATEST_NEW",
      ownerIds: [],
      address: undefined,
      category: undefined,
    });
    this.found = new CampaignList(find(this.state));
    this.stopListening = controller.sub((keyword) => {
      if (keyword === this.state.keyword) void this.found.reload();
      else this.change({ keyword });
    });
  }

  /** Searches with another keyword, order or filter. */
  change(changes: Partial<CampaignSearchState>): void {
    this.update(changes);
    void this.found.reload(find(this.state));
  }

  /** Looks for owners by name. Without one all are back at once, so that nobody who returns finds the last search's. */
  searchOwners(name: string): void {
    const search = () => {
      void this.owners.reload(name === this.ownerName ? undefined : findOwners(name));
      this.ownerName = name;
    };
    if (name) {
      this.sampler.run(search);
    } else {
      this.sampler.stop();
      search();
    }
  }

  override dispose(): void {
    super.dispose();
    this.found.dispose();
    this.owners.dispose();
    this.sampler.stop();
    this.stopListening();
  }
}
