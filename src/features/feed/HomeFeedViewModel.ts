import { logError } from "../../core/log.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { preference } from "../../core/preferences.ts";
import { PopularUserInfo } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { AskedAhead } from "../../core/state/AskedAhead.ts";
import { keepForNextRun } from "../../core/state/keepForNextRun.ts";
import type { Page, ReadPlace } from "../../core/state/PagedList.ts";
import { provider, ViewModel } from "../../core/state/ViewModel.ts";
import { whenAtRest } from "../../core/timing/whenAtRest.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { donateTargetChange } from "../campaign/donateTargetChange.ts";
import { learnFollows, newBlock } from "../profile/follows.ts";
import { outstandingAhead } from "../ranking/topTargets.ts";
import { campaignIdOf, leaveFormerCampaign, type FeedObject } from "../things/feedObjects.ts";
import { FeedList } from "./FeedList.ts";
import { HomeClient } from "./HomeClient.ts";
import { FeedInfo } from "./records.ts";

const cachedFeed = preference("feed", s.listOf(FeedInfo), { later: true });

const cachedPopularUsers = preference("popularUser", s.listOf(PopularUserInfo));

/** The server's last answer, so that the suggestion needn't push the feed down at the next start. */
const cachedSuggestion = preference("suggestsCreatePost", s.boolean);

const popularUsersAhead = new AskedAhead(() => HomeClient.getListPopularUser());

/** So many items are kept for the next start. More would only make that start slow. */
const KEPT_ITEMS = 30;

/** So long the posts wait for what stands above them, in milliseconds. */
const LONGEST_WAIT = 300;

type FeedPage = Page<FeedInfo, string>;

async function readPage(cursor: string | undefined): Promise<FeedPage> {
  const { list, nextPageId } = await HomeClient.getFeeds(cursor);
  return { items: list, next: nextPageId };
}

/** What somebody was reading, and how much of the feed they had read. */
interface Sought extends ReadPlace {
  readonly most: number;
}

export interface HomeFeedState {
  /** The home screen suggests to create a first post. */
  readonly isCheckSuggestCreatePost: boolean;
  /** Nothing while they are on their way for the first time. */
  readonly listPopularUser: readonly PopularUserInfo[] | undefined;
}

/** The home feed, with the last run's until the server answers, and what stands above it. */
export class HomeFeedViewModel extends ViewModel<HomeFeedState> {
  readonly feed = new FeedList(async (cursor) => {
    const [first] = await Promise.all([readPage(cursor), this.aboveIsDrawn]);
    this.aboveIsDrawn = undefined;
    return cursor === undefined && this.sought ? this.readOn(first, this.sought) : first;
  });
  private sought: Sought | undefined;
  /** At the first start: what fills the screen then comes before the posts beneath it, which take longer to draw. */
  private aboveIsDrawn: Promise<void> | undefined;

  private preloaded: Promise<void> | undefined;
  private readonly stopListening = newBlock.sub(() => void this.refreshData());
  /** The newest counts, and none that was under way when the user answered the suggestion. */
  private suggestionChecks = 0;

  constructor() {
    super({
      isCheckSuggestCreatePost: (getTokenInfo() && cachedSuggestion.get()) ?? false,
      listPopularUser: cachedPopularUsers.get(),
    });
    keepForNextRun(this.feed, cachedFeed, KEPT_ITEMS);
  }

  override dispose(): void {
    super.dispose();
    this.stopListening();
    this.feed.dispose();
  }

  /**
   * The feed's first page, which the app asks for before there is a screen to show it. What stands above that is known from
   * the last run, except at the first start.
   */
  preload(): void {
    if (this.preloaded) return;
    this.preloaded = this.begin();
    // Who came by a link reads that first.
    if (this.state.listPopularUser || navigator.canGoBack) return;
    void popularUsersAhead.ask("");
    void outstandingAhead.ask("");
  }

  /** Loads the feed for a home screen that has just opened. */
  loadFeed(): Promise<void> {
    const loading = this.preloaded ?? this.begin();
    this.preloaded = undefined;
    return loading;
  }

  private begin(): Promise<void> {
    if (!this.state.listPopularUser) {
      const known = new Promise<void>((resolve) => this.store.subscribe(() => resolve()));
      const drawn = known.then(() => new Promise<void>((resolve) => whenAtRest(resolve)));
      this.aboveIsDrawn = withinTime(drawn, LONGEST_WAIT).catch(() => {});
    }
    return this.feed.renew();
  }

  /** What leads somebody back to where they are reading, once they have signed in and the feed has begun anew. */
  get wayBack(): (() => void) | undefined {
    const { readAt, state } = this.feed;
    const sought = readAt && { ...readAt, most: state.items?.length ?? 0 };
    return sought ? () => void homeFeedViewModelProvider.read().seek(sought) : undefined;
  }

  /** Loads the feed as far as that, and goes there, unless its reader has begun to look around. */
  async seek(sought: Sought): Promise<void> {
    const { feed } = this;
    const go = () => {
      if (feed.state.items?.some(({ id }) => id === sought.key)) feed.openAt(sought.key, sought.past);
    };
    go(); // in what the device has kept
    this.sought = sought;
    await feed.reload();
    this.sought = undefined;
    if (!feed.readAt) go();
  }

  /** Reads as far as that item, so that nothing moves once it shows. It may not be for the one who is signed in now. */
  private async readOn(first: FeedPage, { key, most }: Sought): Promise<FeedPage> {
    let { items, next } = first;
    while (!items.some((item) => item.id === key)) {
      const page = next && items.length < most ? await readPage(next).catch(() => undefined) : undefined;
      if (!page) return first;
      items = [...items, ...page.items];
      ({ next } = page);
    }
    return { items, next };
  }

  /** Brings everything up to date, without taking away what the user is reading. */
  async refreshData(): Promise<void> {
    await Promise.all([this.feed.renew(), this.loadHead()]);
  }

  /** Loads what stands above the feed. */
  async loadHead(): Promise<void> {
    await Promise.all([this.loadPopularUser(), this.checkSuggestCreatePost()]);
  }

  async loadPopularUser(): Promise<void> {
    try {
      const listPopularUser = await popularUsersAhead.take("");
      learnFollows(listPopularUser);
      this.update({ listPopularUser });
      cachedPopularUsers.set(listPopularUser);
    } catch (failure) {
      logError("Load Popular User err", failure);
      if (!this.state.listPopularUser) this.update({ listPopularUser: [] });
    }
  }

  private async checkSuggestCreatePost(): Promise<void> {
    if (!getTokenInfo()) return;
    const check = ++this.suggestionChecks;
    try {
      const isCheckSuggestCreatePost = await HomeClient.checkSuggestCreatePost();
      if (check !== this.suggestionChecks) return;
      this.update({ isCheckSuggestCreatePost });
      cachedSuggestion.set(isCheckSuggestCreatePost);
    } catch (failure) {
      logError("HomeFeedViewModel.checkSuggestCreatePost", failure);
      if (check === this.suggestionChecks) this.update({ isCheckSuggestCreatePost: false });
    }
  }

  /** The next refresh asks the server again. */
  clickCloseSuggestCreatePost(): void {
    this.suggestionChecks++;
    this.update({ isCheckSuggestCreatePost: false });
  }

  /** Shows first what the user just created. */
  insertFeed(object: FeedObject, { isScrollOnTop = false } = {}): void {
    // Sharing a journey creates nothing new.
    if (object.kind !== "journey") {
      this.clickCloseSuggestCreatePost();
      cachedSuggestion.set(false);
    }
    this.updateFeed(object, { isScrollToTop: isScrollOnTop });
  }

  /** Shows first what the user just edited, wherever it stood. The page of its campaign lists it as well. */
  updateFeed(object: FeedObject, { isScrollToTop = false } = {}): void {
    const { id } = this.feed.putOnTop(object);
    if (isScrollToTop) this.feed.openAt(id);
    leaveFormerCampaign(object);
    const donateTargetId = campaignIdOf(object);
    if (donateTargetId !== undefined) donateTargetChange.broadcast({ donateTargetId, part: "posts" });
  }
}

export const homeFeedViewModelProvider = provider(() => new HomeFeedViewModel());
