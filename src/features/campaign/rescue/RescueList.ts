import { Debouncer } from "../../../core/timing/pace.ts";
import { campaigns } from "../campaigns.ts";
import { DonateClient } from "../DonateClient.ts";
import type { RescueStatus } from "../enumerations.ts";
import type { DonateTargetNullable } from "../records.ts";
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

  protected override accept(items: readonly DonateTargetNullable[]): readonly DonateTargetNullable[] {
    // What is known of a campaign from its own page may be older than this.
    const known = items.flatMap(({ id, urgent }) => {
      const campaign = campaigns.get(id);
      return campaign ? [{ ...campaign, urgent }] : [];
    });
    campaigns.keep(known);
    return super.accept(items);
  }
}
