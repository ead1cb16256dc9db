import { useContext, useEffect, useRef, type ReactNode } from "react";
import { NetworkException } from "../../core/server/failures.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { ScrollerContext } from "./RefreshArea.tsx";
import { SteadyPlace } from "./SteadyPlace.tsx";

/** Above the rows that are there, or below them. */
export type Side = "earlier" | "more";

/** So far beyond the screen the list may end before what follows is asked for. */
const AHEAD = "200% 0px";

/** So many milliseconds after a failure scrolling on tries again. */
const PAUSE = 1000;

interface Props<Item, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  readonly side: Side;
  /** What shows of the list. */
  readonly items: readonly Item[] | undefined;
  readonly offline: ReactNode;
  readonly linkTo: ((side: Side) => ReactNode) | undefined;
}

/** Stands where further rows follow: asks for them in time, and tells when they don't come. */
export function ListEdge<Item, Cursor>({ list, side, items, offline, linkTo }: Props<Item, Cursor>): ReactNode {
  const { loading, failed = "first", failure } = useViewState(list, (state) => state);
  const scroller = useContext(ScrollerContext)!;
  const edge = useRef<HTMLDivElement>(null);
  const link = linkTo?.(side);
  const waitsForTap = link !== undefined;

  // Each load that ends, and each change of the rows, looks anew whether they reach far enough. While the list is brought
  // up to date, it hears of that as well.
  useEffect(() => {
    if (!items || (loading && loading !== "first") || waitsForTap) return undefined;
    const goOn = () => void (side === "more" ? list.more() : list.moreAbove());
    // A busy phone tells of several moments at once.
    const observer = new IntersectionObserver((moments) => moments.at(-1)?.isIntersecting && goOn(), {
      root: scroller.current,
      rootMargin: AHEAD,
    });
    observer.observe(edge.current!);
    return () => observer.disconnect();
  }, [list, side, items, loading, waitsForTap, scroller]);

  const hasFailed = failed !== "first";
  const isCutOff = failed === side && failure instanceof NetworkException;
  useEffect(() => {
    if (!isCutOff) return undefined;
    const again = () => void list.retry();
    const listening = new AbortController();
    addEventListener("online", again, listening);
    const timer = setTimeout(() => scroller.current?.addEventListener("scroll", again, listening), PAUSE);
    return () => {
      clearTimeout(timer);
      listening.abort();
    };
  }, [isCutOff, list, scroller]);

  const isLinked = waitsForTap && !hasFailed && loading !== side;
  return (
    <div ref={edge} className={side === "more" ? "pb-safe" : undefined}>
      <SteadyPlace hasFailed={failed === side} isLoading={loading === side}>
        {isCutOff && offline ? (
          offline
        ) : isLinked ? (
          link
        ) : (
          <More failed={hasFailed} isAwaited={waitsForTap && !hasFailed} onRetry={() => void list.retry()} />
        )}
      </SteadyPlace>
    </div>
  );
}

interface MoreProps {
  readonly failed: boolean;
  /** Somebody has asked for them. */
  readonly isAwaited: boolean;
  readonly onRetry: () => void;
}

/** Further rows are on their way, or didn't come. */
function More({ failed, isAwaited, onRetry }: MoreProps): ReactNode {
  return (
    // Far from the screen, its ring turns for nobody, and would cost a scrolling list a part of each step.
    <div
      {...(isAwaited && { role: "status", tabIndex: -1 })}
      className="flex h-15 items-center justify-center gap-4 text-14 text-grey outline-none [content-visibility:auto]"
    >
      {failed ? (
        <>
          {t("base.fail_to_load")}
          <button type="button" className="text-title-small min-h-10" onClick={onRetry}>
            {t("base.retry")}
          </button>
        </>
      ) : (
        <>
          <div className="size-5 animate-spin rounded-full border-2 border-grey-light border-t-transparent" />
          {t("base.loading")}
        </>
      )}
    </div>
  );
}
