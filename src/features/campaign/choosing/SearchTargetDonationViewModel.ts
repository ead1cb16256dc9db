import { logError } from "../../../core/log.ts";
import type { LoadPage } from "../../../core/state/PagedList.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { readObject } from "../../things/loadedObject.ts";
import { CampaignList } from "../CampaignList.ts";
import { DonateClient } from "../DonateClient.ts";
import type { DonateTarget } from "../records.ts";
import type { OwnTarget } from "../routes.ts";

const findOwn =
  (keyword: string): LoadPage<DonateTarget, string> =>
  async (cursor) => {
    const { id } = userLogged() ?? (await UserClient.loadUserProfile());
    const { list, nextPageId } = await DonateClient.donateTargets(id, keyword || undefined, cursor);
    return { items: list, next: nextPageId || undefined };
  };

interface SearchTargetDonationState {
  /** As it is typed; the search follows. */
  readonly searchKeyword: string;
  readonly selectedTarget: OwnTarget | undefined;
}

/** The user's own campaigns, to choose one of them. */
export class SearchTargetDonationViewModel extends ViewModel<SearchTargetDonationState> {
  readonly targets = new CampaignList(findOwn(""));
  private searched = "";
  private readonly debouncer = new Debouncer();

  constructor(selectedTarget: OwnTarget | undefined) {
    super({ searchKeyword: "", selectedTarget });
  }

  onChangeKeyword(searchKeyword: string): void {
    this.update({ searchKeyword });
    this.debouncer.run(() => this.searchData());
  }

  handleClearKeyword(): void {
    this.update({ searchKeyword: "" });
    this.searchData();
  }

  private searchData(): void {
    const { searchKeyword } = this.state;
    if (searchKeyword === this.searched) return;
    this.searched = searchKeyword;
    void this.targets.reload(findOwn(searchKeyword));
  }

  selectDonateTarget(selectedTarget: OwnTarget | undefined): void {
    this.update({ selectedTarget });
  }

  /** Brings what was chosen before up to date, whatever is chosen by then. */
  async refreshSelected(): Promise<void> {
    const { selectedTarget } = this.state;
    if (!selectedTarget) return;
    try {
      await this.ask(() => readObject("donateTarget", selectedTarget.id, DonateClient.getDonateTargetById));
    } catch (failure) {
      logError("SearchTargetDonationViewModel._getDetailDonateTarget", failure);
    }
  }

  override dispose(): void {
    super.dispose();
    this.targets.dispose();
  }
}
