import type { UserSimple } from "../../core/records/users.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { PagedList, type LoadPage } from "../../core/state/PagedList.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import { Sampler } from "../../core/timing/pace.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { recentSearchesProvider } from "./recentSearches.ts";
import type { SearchController } from "./SearchController.ts";

const find =
  (keyword: string | undefined): LoadPage<UserSimple, string> =>
  async (cursor) => {
    const { list, nextPageId } = await HomeClient.getUserVerified(keyword, cursor);
    return { items: list, next: nextPageId || undefined };
  };

interface AccountSearchState {
  readonly keyword: string | undefined;
  /** Nothing is looked for: those stand there whom the user has found before. */
  readonly showsRecent: boolean;
}

const stateFor = (keyword: string | undefined): AccountSearchState => ({
  keyword,
  showsRecent: !keyword && getTokenInfo() !== undefined,
});

/** Looks for accounts while somebody types. */
export class AccountSearch extends ViewModel<AccountSearchState> {
  readonly found: PagedList<UserSimple>;
  private readonly sampler = new Sampler();
  private readonly stopListening: () => void;

  constructor(controller: SearchController) {
    super(stateFor(controller.keyword));
    this.found = new PagedList(find(controller.keyword));
    this.stopListening = controller.sub((keyword) => this.sampler.run(() => this.search(keyword)));
  }

  private search(keyword: string | undefined): void {
    const isRepeated = keyword === this.state.keyword;
    this.update(stateFor(keyword));
    if (this.state.showsRecent) void recentSearchesProvider.read().reload();
    else void this.found.reload(isRepeated ? undefined : find(keyword));
  }

  override dispose(): void {
    super.dispose();
    this.found.dispose();
    this.sampler.stop();
    this.stopListening();
  }
}
