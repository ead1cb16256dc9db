import { matchesSearch } from "../../../core/formats/search.ts";
import { Form } from "../../../core/state/Form.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { CompanionClient } from "../CompanionClient.ts";
import type { AccompanionStatus } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";

/** The companions of a campaign in one state, among whom its owner can search. */
export class ManagedCompanionList extends PagedList<CompanionModel, number> {
  /** What stands in the search field. */
  readonly field = new Form<{ typed: string }>();
  keyword = "";
  private readonly debouncer = new Debouncer();
  private readonly find: (keyword: string) => ReturnType<typeof CompanionClient.getListCompanion>;

  constructor(campaignId: string, status: AccompanionStatus) {
    const find = (keyword: string) => CompanionClient.getListCompanion(campaignId, keyword, status);
    super(find(""));
    this.find = find;
  }

  override dispose(): void {
    super.dispose();
    this.field.dispose();
    this.debouncer.stop();
  }

  /** Looks for a name, once no further letter comes. */
  readonly type = (typed = ""): void => {
    this.field.change({ typed });
    this.debouncer.run(() => this.search(this.field.state.values.typed ?? ""));
  };

  /** Looks for a name. Blanks around it don't count. */
  search(typed: string): void {
    const keyword = typed.trim();
    if (keyword !== this.keyword) this.begin(keyword);
  }

  /** Begins anew with everybody, without what was there. */
  restart(): void {
    this.field.change({ typed: "" });
    this.begin("");
  }

  private begin(keyword: string): void {
    this.keyword = keyword;
    void this.reload(this.find(keyword));
  }

  /** Puts somebody at the end who has just come into this state, unless it is others that are looked for. */
  add(companion: CompanionModel): void {
    if (matchesSearch(companion.user?.fullname ?? "", this.keyword)) this.putLast(companion);
  }
}
