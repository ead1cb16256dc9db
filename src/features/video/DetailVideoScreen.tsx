import { useEffect, useState, type ReactNode } from "react";
import { checkGoHome } from "../../core/navigation/mainMenu.ts";
import { useMayLeave, useRoute } from "../../core/navigation/navigator.ts";
import type { PagedState } from "../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { setStatusBarOver } from "../../platform/statusBar.ts";
import { OverlayAppBar } from "../../widgets/bars/OverlayAppBar.tsx";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { ErrorScreenContainer } from "../../widgets/pages/ErrorScreenContainer.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { posts } from "../feed/posts.ts";
import type { PostInfo } from "../feed/records.ts";
import { isGone } from "../things/gone.ts";
import { DetailVideoViewModel } from "./DetailVideoViewModel.ts";
import { useIsInSight } from "./player/useIsInSight.ts";
import { NoMoreVideo } from "./viewer/NoMoreVideo.tsx";
import { VideoPage } from "./viewer/VideoPage.tsx";
import { VideoPages } from "./viewer/VideoPages.tsx";

/** The clock and signs of the phone are white over a video, and dark on the page that lies over it. */
function useStatusBarOverVideo(isDark: boolean): void {
  const isSeen = useIsInSight() && isDark;
  useEffect(() => {
    if (!isSeen) return undefined;
    void setStatusBarOver("dark");
    return () => void setStatusBarOver("light");
  }, [isSeen]);
}

/** What stands after the last video that has arrived. */
function Rest({ state, onRetry }: { state: PagedState<PostInfo>; onRetry: () => void }): ReactNode {
  if (state.ended) return <NoMoreVideo />;
  const type = errorScreenType(state.failure);
  return (
    <div className="flex size-full flex-col justify-center bg-white">
      {type ? <ErrorContent type={type} onReload={onRetry} /> : <LoadingIndicator />}
    </div>
  );
}

/** Plays a video over the whole screen. A finger brings the next one. */
export default function DetailVideoScreen({ postId }: { readonly postId: string }): ReactNode {
  const route = useRoute();
  const model = useOwnViewModel(() => new DetailVideoViewModel(postId));
  const state = useViewState(model, (all) => all);
  const [turnedTo, setTurnedTo] = useState(0);
  useEffect(() => void model.reload(), [model]);

  const { items = [], loading, failed, failure, ended } = state;
  const isLost = failed === "first" && (items.length === 0 || isGone("post", failure));
  const keys = items.map(({ id }) => id);
  if (ended || loading || failed) keys.push("rest");
  const index = Math.min(turnedTo, keys.length - 1);
  const current = isLost ? undefined : items[index];
  useStatusBarOverVideo(!isLost && (current !== undefined || items.length === 0));

  // A finger that slips off the edge would else end the video.
  useMayLeave(() => current === undefined);
  // Nobody goes on watching what was deleted, from wherever that was done.
  useEffect(() => current && posts.watch(current.id, () => posts.latest(current) ?? route.close()), [current, route]);

  const turnTo = (to: number) => {
    setTurnedTo(to);
    model.see(to);
  };
  return (
    <ErrorScreenContainer failure={isLost ? failure : undefined} onReload={() => void model.reload()} backToHome>
      <div className="relative grow bg-ink">
        {!(ended && current === undefined) && (
          <div className="absolute inset-x-0 top-0 z-1">
            <OverlayAppBar name={t("base.video")} onBack={checkGoHome} />
          </div>
        )}
        {items.length > 0 ? (
          <VideoPages keys={keys} index={index} onTurn={turnTo}>
            {(at, hasPlayer) =>
              items[at] ? (
                <VideoPage data={items[at]} hasPlayer={hasPlayer} plays={at === index} />
              ) : (
                <Rest state={state} onRetry={() => void model.retry()} />
              )
            }
          </VideoPages>
        ) : (
          <div className="absolute inset-0 flex">
            <LoadingIndicator />
          </div>
        )}
      </div>
    </ErrorScreenContainer>
  );
}
