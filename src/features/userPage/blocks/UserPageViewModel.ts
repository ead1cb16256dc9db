import type { UserFullProfile } from "../../../core/records/users.ts";
import { LoadedForPage } from "../../../core/state/Loaded.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { donateTargetListProvider } from "../../campaign/CampaignList.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { published } from "../../composer/publishing.ts";
import { donationChange } from "../../donation/donationChange.ts";
import { FeedList } from "../../feed/FeedList.ts";
import { fullProfiles } from "../../profile/follows.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { DistributionReportClient } from "../../report/DistributionReportClient.ts";
import type { DistributionReportModel } from "../../report/records.ts";
import { reportChange } from "../../report/reportChange.ts";
import { reports } from "../../report/reports.ts";
import { ownerOf } from "../../things/feedObjects.ts";
import { ownPostsChange } from "../ownPostsChange.ts";
import { AccountWeek } from "./AccountWeek.ts";

/** So many of each are loaded with the page; the rest have pages of their own. */
const ACCOMPANIED = 10;
const REPORTS = 5;
const MEDIAS = 10;

/** So many milliseconds the lower blocks wait for those above them. */
const LONGEST_WAIT = 4000;

async function loadReports(id: string): Promise<readonly DistributionReportModel[]> {
  const { items } = await DistributionReportClient.getDistributionReport(id, { pageSize: REPORTS })();
  reports.keep(items);
  return items;
}

interface UserPageState {
  /** So many blocks may show, from the top. One that came later would push the others away from under the eyes. */
  readonly shown: number;
}

/** What somebody's page shows below its header. Each block loads, and fails, by itself. */
export class UserPageViewModel extends ViewModel<UserPageState> {
  /** Those that people may give to now. */
  readonly runningCampaigns;
  readonly allCampaigns;
  readonly accompanied;
  readonly reports;
  readonly medias;
  readonly posts;
  /** Nothing for somebody without a charity account. */
  readonly week: AccountWeek | undefined;
  private readonly id: string;
  private readonly endings: (() => void)[];

  constructor({ id, defaultBankAccount }: UserFullProfile) {
    super({ shown: 0 });
    this.id = id;
    const lists = [
      donateTargetListProvider({ userId: id, status: "ON_GOING" }),
      donateTargetListProvider({ userId: id }),
    ] as const;
    this.runningCampaigns = lists[0].read();
    this.allCampaigns = lists[1].read();
    this.accompanied = new LoadedForPage(
      async () => (await UserClient.getCampaigns(id, "ACCOMPANYING", ACCOMPANIED)()).items,
    );
    this.reports = new LoadedForPage(() => loadReports(id));
    this.medias = new LoadedForPage(async () => (await UserClient.getUserMedias(MEDIAS, id)).list);
    this.posts = new FeedList<number>(UserClient.getUserPost(id));
    this.week = defaultBankAccount ? new AccountWeek(defaultBankAccount.id) : undefined;
    this.endings = [
      ...lists.map((list) => list.hold()),
      lookAgain.sub(() => void this.loadCampaigns()),
      published.sub(({ object, isScrollOnTop }) => {
        if (ownerOf(object)?.id !== id) return;
        const item = this.posts.putOnTop(object);
        if (isScrollOnTop) this.posts.openAt(item.id);
      }),
      reportChange.sub(({ reportId }) => {
        if (reports.get(reportId)?.userSimpleDto?.id === id) void this.reports.load();
      }),
      // They may have begun to collect, raised their goal or got something for it.
      donateTargetChange.sub(({ part }) => {
        if (part === "companions" && this.accompanied.state.value) void this.accompanied.load();
      }),
      ownPostsChange.sub(() => {
        if (id === userLogged()?.id && this.posts.state.items) void this.posts.renew();
      }),
      donationChange.sub(() => void this.loadWeek()), // the campaigns listen for themselves
    ];
  }

  override dispose(): void {
    super.dispose();
    for (const end of this.endings) end();
    for (const part of [this.accompanied, this.reports, this.medias, this.posts, this.week]) part?.dispose();
  }

  /** Loads everything at the same time, and lets the blocks show from the top on. */
  async load(): Promise<void> {
    const loads = [
      this.loadCampaigns(),
      this.accompanied.load(),
      this.reports.load(),
      this.loadWeek(new Date()),
      this.medias.load(),
      this.posts.reload(),
    ];
    const patience = new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT));
    for (const [index, load] of loads.entries()) {
      await Promise.race([load, patience]);
      this.update({ shown: Math.max(this.state.shown, index + 1) });
    }
    await Promise.all(loads);
  }

  /** Only who takes donations has campaigns to show. */
  async loadCampaigns(): Promise<void> {
    if (!fullProfiles.get(this.id)?.enableDonate) return;
    await Promise.all([this.runningCampaigns.renew(), this.allCampaigns.renew()]);
  }

  async loadWeek(lastDay?: Date): Promise<void> {
    await this.week?.load(lastDay);
  }
}
