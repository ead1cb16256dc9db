import {
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
} from "react";
import { Virtualizer, type VirtualizerHandle } from "virtua";
import { NetworkException } from "../../core/failures.ts";
import type { PagedList } from "../../core/PagedList.ts";
import { t } from "../../core/texts.ts";
import { useViewState } from "../../core/ViewModel.ts";
import { ErrorContent } from "../pages/ErrorScreen.tsx";
import { errorScreenType } from "../pages/errorScreenType.ts";
import { drawRows, Row, Rows, type DrawnRow } from "./drawRows.tsx";
import { useKeptPlace, useStart } from "./listPlace.ts";
import { LoadingIndicator } from "../pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../pages/NoDataWidget.tsx";
import { ScrollerContext } from "./RefreshArea.tsx";
import { RowStatesContext } from "./rowState.ts";

export interface PagedRowsProps<Item extends { readonly id: string }, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  /** How high the lowest rows usually are. When they turn out lower than thought, more have to be drawn at once. */
  readonly itemSize: number;
  /** So many items share a row. */
  readonly columns?: number;
  /** Leaves out what doesn't pass. Further pages are loaded until enough does. */
  readonly filter?: ((item: Item) => boolean) | undefined;
  /** What stands after so many rows. It is a row of its own, so that a scrolling list has less to draw at once. */
  readonly between?: (rowsAbove: number) => ReactNode;
  /** Shown when there is nothing in the list. */
  readonly empty?: ReactNode;
  /** Shown until the first rows are there. */
  readonly waiting?: ReactNode;
  /** Shown below the very last row. */
  readonly lastWords?: ReactNode;
  /** Shown below the rows when the next page fails for lack of a connection. */
  readonly offline?: ReactNode;
  /** Draws a row. */
  readonly children: (item: Item, index: number) => ReactElement;
}

/** How far below the lower edge the list may end before the next page is asked for. */
const AHEAD = "0px 0px 200% 0px";

/** The rows of a list that arrives in pages, with its waits and failures, as a part of a `RefreshArea`. */
export function PagedRows<Item extends { readonly id: string }, Cursor>({
  list,
  itemSize,
  columns = 1,
  between,
  filter,
  empty = <NoDataWidget />,
  waiting = <LoadingIndicator />,
  lastWords,
  offline,
  children,
}: PagedRowsProps<Item, Cursor>): ReactNode {
  const { items: loaded, loading, failure, failed, ended } = useViewState(list, (state) => state);
  const items = useMemo(() => (filter ? loaded?.filter(filter) : loaded), [loaded, filter]);
  const scroller = useContext(ScrollerContext)!;
  const rows = useRef<HTMLDivElement>(null);
  const start = useStart(rows, scroller);
  const virtualizer = useRef<VirtualizerHandle>(null);
  const shown = useRef<readonly DrawnRow[]>([]);
  const {
    rows: current,
    keepsPlace,
    newAbove,
  } = useKeptPlace(items, scroller.current, () => {
    const top = scroller.current?.scrollTop ?? 0;
    return top > start ? shown.current[virtualizer.current!.findItemIndex(top)]?.first : undefined;
  });
  const end = useRef<HTMLDivElement>(null);
  const [rowStates] = useState(() => new Map<string, unknown>());

  useEffect(() => {
    const { items: known, loading: isLoading, failure: reason } = list.state;
    if (!known && !isLoading && reason === undefined) void list.reload();
  }, [list]);

  // Each load that ends, and each change of the rows, looks anew whether they reach far enough.
  useEffect(() => {
    if (!items || loading || !end.current) return undefined;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && void list.more(), {
      root: scroller.current,
      rootMargin: AHEAD,
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [list, items, loading, scroller]);

  const drawn = useMemo(
    () => drawRows(current ?? [], { columns, between, newAbove, drawItem: children }),
    [current, newAbove, columns, between, children],
  );
  useLayoutEffect(() => {
    shown.current = drawn;
  }, [drawn]);

  const isOffline = offline && failed === "more" && failure instanceof NetworkException;
  return (
    <>
      {/* There before the first rows are, which then show without looking for their place. */}
      <div ref={rows} className="shrink-0">
        <RowStatesContext value={rowStates}>
          <Virtualizer
            ref={virtualizer}
            data={drawn}
            itemSize={itemSize}
            scrollRef={scroller}
            startMargin={start}
            shift={columns === 1 && keepsPlace}
            as={Rows}
            item={Row}
          >
            {({ draw }) => draw()}
          </Virtualizer>
        </RowStatesContext>
      </div>
      {items ? (
        <div className="shrink-0">
          {ended && (items.length === 0 ? empty : lastWords)}
          <div ref={end} />
          {!ended && (isOffline ? offline : <More failed={failed === "more"} onRetry={() => void list.retry()} />)}
        </div>
      ) : failure === undefined ? (
        waiting
      ) : (
        <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void list.retry()} />
      )}
    </>
  );
}

/** The next page is on its way, or didn't come. */
function More({ failed, onRetry }: { failed: boolean; onRetry: () => void }): ReactNode {
  return (
    <div className="flex h-15 items-center justify-center gap-4 text-14 text-grey">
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
