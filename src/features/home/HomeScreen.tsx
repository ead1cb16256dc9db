import { startTransition, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { useMainMenuToTopOrRefresh } from "../../core/navigation/mainMenu.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { whenAtRest } from "../../core/timing/whenAtRest.ts";
import { whenBack } from "../../platform/lifecycle.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import type { RefreshAreaHandle } from "../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { HomeFeed } from "../feed/cards/HomeFeed.tsx";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import type { FeedInfo } from "../feed/records.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { renewOwnProfile } from "../profile/showOwnChange.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { announceForcedUpdate, onCheckVersion } from "./announcements.ts";
import { ChatWithAdminButton } from "./ChatWithAdminButton.tsx";
import { LoadMoreNoInternet, NoMorePosts } from "./footers.tsx";
import { HomeHead } from "./HomeHead.tsx";
import { loadStrips, stripsAfter } from "./strips.tsx";

/** Who was away for so long comes back for what is new. */
const AWAY = 30_000;

/** So long what stands around the posts may wait for them, in milliseconds. */
const LONGEST_WAIT = 300;

/** How high a post with a photo and few words is. */
const POST_HEIGHT = 430;

const drawItem = (item: FeedInfo) => <HomeFeed data={item} />;

/** Loads what stands around the posts that are on their way. Each part minds its own failures. */
function loadSurroundings(posts: Promise<unknown>): void {
  void homeFeedViewModelProvider.read().loadHead();
  void loadStrips(posts);
  void unreadCountsViewModelProvider.read().count();
}

/** The same anew, with what the whole app has loaded at its start. */
function refreshSurroundings(posts: Promise<unknown>): void {
  loadSurroundings(posts);
  if (getTokenInfo()) void renewOwnProfile();
  void configViewModelProvider.read().fetchConfig();
}

/**
 * Does something once no page lies over this one. Who comes by a link reads what it leads to first, and with a weak
 * signal the home page would take much of its share.
 */
function whenSeen(work: () => void): () => void {
  const look = () => {
    if (navigator.canGoBack) return;
    stop();
    work();
  };
  const stop = navigator.watch(look);
  look();
  return stop;
}

/** Somebody is signed in, but the app couldn't learn yet who it is. */
function useProfileFailure(): unknown {
  const { loading, userProfile, failure } = useViewState(useViewModel(userProfileViewModelProvider), (state) => state);
  return getTokenInfo() && !userProfile && !loading ? failure : undefined;
}

function Home(): ReactNode {
  const home = useViewModel(homeFeedViewModelProvider);
  const { feed } = home;
  const profileFailure = useProfileFailure();
  const canChat = useViewState(useViewModel(userProfileViewModelProvider), ({ userProfile }) =>
    userProfile ? !userProfile.adminChat : false,
  );
  const area = useRef<RefreshAreaHandle>(null);

  // Before the list looks whether it has to load.
  useLayoutEffect(() => {
    const posts = home.loadFeed();
    let stop = () => {};
    const load = () => {
      stop = whenSeen(() => loadSurroundings(posts));
    };
    // What comes in at the same time would only keep the first photo waiting, unless that is among it.
    if (home.state.listPopularUser) stop = whenAtRest(load, LONGEST_WAIT);
    else load();
    return () => stop();
  }, [home]);
  useEffect(
    () =>
      whenBack((away) => {
        if (away >= AWAY) return refreshSurroundings(feed.renew());
        // What was pushed meanwhile, or changed on another phone, nobody here has heard.
        void unreadCountsViewModelProvider.read().count();
        if (getTokenInfo()) void renewOwnProfile();
      }),
    [feed],
  );
  useMainMenuToTopOrRefresh("home", () => area.current?.toTopOrRefresh());

  const reload = () => {
    const loading = feed.reload();
    refreshSurroundings(loading);
    return loading;
  };
  const startAnew = () =>
    attempt(async () => {
      await unlessLeft(reload());
      const { failure } = feed.state;
      if (failure === undefined) area.current?.toTop();
      else showFailure(failure, t("base.fail_to_load"));
    });

  return (
    <div className="pt-safe relative flex grow flex-col overflow-hidden">
      {canChat && <ChatWithAdminButton />}
      <ErrorScreenContainer failure={profileFailure} onReload={() => void reload()}>
        <PagedListView
          ref={area}
          head={<HomeHead />}
          list={feed}
          itemSize={POST_HEIGHT}
          between={stripsAfter}
          onRefresh={async () => refreshSurroundings(Promise.resolve())}
          empty={null}
          lastWords={<NoMorePosts onRefresh={() => void startAnew()} />}
          offline={<LoadMoreNoInternet onReload={() => void feed.retry()} />}
        >
          {drawItem}
        </PagedListView>
      </ErrorScreenContainer>
    </div>
  );
}

/** The first tab: what people post, and the ways to everything else. */
export function HomeScreen(): ReactNode {
  useEffect(() => void onCheckVersion(), []);
  // The operator can end a version while it runs. Who is busy on another page hears of it when they come home.
  const mustUpdate = useViewState(useViewModel(configViewModelProvider), (state) => state.forceUpdate);
  useEffect(() => (mustUpdate ? whenSeen(() => void announceForcedUpdate()) : undefined), [mustUpdate]);

  // Beneath the page that a link has opened it isn't drawn yet: that would take a slow phone as long as the page itself.
  const [wasSeen, setWasSeen] = useState(!navigator.canGoBack);
  useEffect(() => (wasSeen ? undefined : whenSeen(() => startTransition(() => setWasSeen(true)))), [wasSeen]);
  return wasSeen && <Home />;
}
