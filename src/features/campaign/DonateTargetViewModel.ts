import { sessionNumber } from "../../core/server/session.ts";
import { Loaded } from "../../core/state/Loaded.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { providerFamily } from "../../core/state/ViewModel.ts";
import { logEvent } from "../../platform/analytics/analytics.ts";
import { CompanionClient } from "../companion/CompanionClient.ts";
import { FeedList } from "../feed/FeedList.ts";
import { FirstStops } from "../journey/FirstStops.ts";
import { DistributionReportClient } from "../report/DistributionReportClient.ts";
import { FirstSpendings } from "../report/FirstSpendings.ts";
import type { DistributionPaid } from "../report/records.ts";
import { reportChange } from "../report/reportChange.ts";
import { spendings } from "../report/spendings.ts";
import { situations } from "../situation/situations.ts";
import { readObject } from "../things/loadedObject.ts";
import { campaignParameters } from "./campaignParameters.ts";
import { campaigns } from "./campaigns.ts";
import { campaignsAhead } from "./campaignsAhead.ts";
import { DonateClient } from "./DonateClient.ts";
import { donateTargetChange, type DonateTargetPart } from "./donateTargetChange.ts";
import { keepLastSections, lastSections } from "./lastSections.ts";
import type { DonateTarget } from "./records.ts";

/** So many of each stand on a campaign's page; the rest have pages of their own. */
export const MOST = { companions: 3, journeys: 5, spendings: 5 } as const;

async function loadCampaign(id: string): Promise<DonateTarget> {
  const campaign = await campaignsAhead.take(id);
  situations.keep(campaign.circumstances ?? []);
  return campaign;
}

/** One campaign's page. Each part is loaded by itself, so that only the campaign's own failure spoils the page. */
export class DonateTargetViewModel {
  /** Starts with the campaign as any list has brought it; draw `useRecord(campaigns, value)`. */
  readonly campaign: Loaded<DonateTarget>;
  readonly companions;
  readonly journeys;
  readonly spendings;
  /** The posts, events and milestones that belong to it. */
  readonly posts;
  private readonly id: string;
  private readonly session = sessionNumber();
  private campaignLoading: Promise<void> | undefined;
  private readonly stopListening;

  constructor(id: string) {
    this.id = id;
    const ahead = campaignsAhead.peek(id);
    if (ahead) campaigns.keepUnknown([ahead]);
    this.campaign = new Loaded(() => readObject("donateTarget", id, loadCampaign), campaigns.get(id));
    const { companions, journeys, spendings: spent, posts } = lastSections(id);
    this.companions = new Loaded(
      () => CompanionClient.getListCompanions(id, { pageSize: MOST.companions, pageNumber: 1 }),
      companions,
    );
    this.journeys = new FirstStops(id, MOST.journeys, journeys);
    this.spendings = new FirstSpendings(() => this.loadSpendings(), spent);
    this.posts = new FeedList<number>(DonateClient.getFeedReference(id), id);
    if (posts) this.posts.show(posts);
    const endings = [
      lookAgain.sub(() => void (this.campaign.state.value && this.readSections())),
      donateTargetChange.sub(({ donateTargetId, part, created }) => {
        if (donateTargetId !== id) return;
        if (part === "journeys") this.journeys.catchUp(created);
        void this.loadPart(part);
      }),
      reportChange.sub(({ reportId, isGone, created }) => {
        if (this.reportId !== reportId) return;
        if (created) this.spendings.catchUp(created, MOST.spendings);
        // The campaign itself tells whether it still has one.
        void this.loadPart(isGone ? "campaign" : "spendings");
      }),
    ];
    this.stopListening = () => endings.forEach((end) => end());
  }

  /** Its sections begin with what they showed when the campaign was last read. */
  get wasRead(): boolean {
    return this.companions.state.value !== undefined && this.journeys.state.value !== undefined;
  }

  dispose(): void {
    this.stopListening();
    // Whoever signs in next begins anew.
    if (this.session === sessionNumber()) {
      keepLastSections(this.id, {
        companions: this.companions.state.value,
        journeys: this.journeys.state.value,
        spendings: this.spendings.state.value,
        posts: this.posts.state.items,
      });
    }
    for (const part of [this.campaign, this.companions, this.journeys, this.spendings, this.posts]) part.dispose();
  }

  /** Loads everything anew. What doesn't need another's answer is asked for at the same time. */
  async load(): Promise<void> {
    await Promise.all([this.loadSections(), this.posts.reload()]);
  }

  /** The same, for somebody who may be reading on among the posts and keeps their place there. */
  async renew(): Promise<void> {
    await Promise.all([this.loadSections(), this.posts.renew()]);
  }

  /** Loads the campaign with all that stands above its posts. */
  async loadSections(): Promise<void> {
    await this.readSections();
    const { value, failure } = this.campaign.state;
    if (value && failure === undefined) logEvent("view_detail_donate_target", campaignParameters(value));
  }

  private async readSections(): Promise<void> {
    const parts = ["campaign", "companions", "journeys"] as const;
    await Promise.all(parts.map((part) => this.loadPart(part)));
  }

  /** Loads again whatever failed. */
  async retry(): Promise<void> {
    const hasFailed = (part: DonateTargetPart) => this[part].state.failure !== undefined;
    const parts = ["companions", "journeys", hasFailed("campaign") ? "campaign" : "spendings", "posts"] as const;
    await Promise.all(parts.filter(hasFailed).map((part) => this.loadPart(part)));
  }

  private async loadPart(part: DonateTargetPart): Promise<void> {
    if (part === "posts") return this.posts.renew();
    if (part !== "campaign") return this[part].load();
    const before = this.reportId;
    this.campaignLoading = this.campaign.load();
    await Promise.all([this.campaignLoading, this.spendings.load()]);
    if (before && this.reportId !== before) await this.spendings.load();
  }

  private get reportId(): string | null | undefined {
    return campaigns.get(this.id)?.distributionReportId;
  }

  /** Nothing for a campaign that has no report of its spendings. */
  private async loadSpendings(): Promise<readonly DistributionPaid[] | null> {
    // The campaign names its report, which is often known already.
    if (!this.reportId) await this.campaignLoading;
    if (this.reportId) {
      const newest = (await DistributionReportClient.distributionPaids(this.reportId)).slice(0, MOST.spendings);
      spendings.keep(newest);
      return newest;
    }
    const { hasArrived, failure } = this.campaign.state;
    if (!hasArrived && failure !== undefined) throw failure;
    return null;
  }
}

export const donateTargetProvider = providerFamily((id: string) => new DonateTargetViewModel(id));
