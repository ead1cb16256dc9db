import { Debouncer } from "../../../core/timing/pace.ts";
import { DonateClient } from "../DonateClient.ts";
import type { RescueStatus } from "../enumerations.ts";
import { ShortCampaignList } from "../ShortCampaignList.ts";

/** They come all at once. */
const rescues = (keyword: string | undefined, order: RescueStatus) => async () => ({
  items: await DonateClient.getListRescueDonateTarget(keyword, order),
  next: null,
});

/** The campaigns that may need help urgently. */
export class RescueList extends ShortCampaignList {
  /** Nothing until something is typed. */
  private keyword: string | undefined;
  private order: RescueStatus;
  private readonly debouncer = new Debouncer();

  constructor(order: RescueStatus) {
    super(rescues(undefined, order));
    this.order = order;
  }

  sort(order: RescueStatus): void {
    this.order = order;
    this.find();
  }

  /** Looks for what was typed, as it stands. */
  search(typed: string): void {
    if (typed.trim() === this.keyword) return;
    this.keyword = typed;
    this.debouncer.run(() => this.find());
  }

  private find(): void {
    void this.reload(rescues(this.keyword, this.order));
  }
}
