import { Fragment, useContext, useEffect, useMemo, useRef, useState, type ReactElement, type ReactNode } from "react";
import { Virtualizer, type CustomContainerComponentProps, type CustomItemComponentProps } from "virtua";
import { NetworkException } from "../../core/failures.ts";
import type { PagedList } from "../../core/PagedList.ts";
import { t } from "../../core/texts.ts";
import { useViewState } from "../../core/ViewModel.ts";
import { ErrorContent } from "../pages/ErrorScreen.tsx";
import { errorScreenType } from "../pages/errorScreenType.ts";
import { useKeptPlace, useStart } from "./listPlace.ts";
import { LoadingIndicator } from "../pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../pages/NoDataWidget.tsx";
import { ScrollerContext } from "./RefreshArea.tsx";
import { RowStatesContext } from "./rowState.ts";

export interface PagedRowsProps<Item extends { readonly id: string }, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  /** How high a row usually is. */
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

type Draw = () => ReactElement;

/** Scrolling asks for the same rows again and again; React skips those that it knows. */
function remembered(draw: Draw): Draw {
  let drawn: ReactElement | undefined;
  return () => (drawn ??= draw());
}

/** Draws each row, and what stands between them. */
function drawRows<Item extends { readonly id: string }>(
  items: readonly Item[],
  newAbove: number,
  { columns = 1, between, children }: Pick<PagedRowsProps<Item, never>, "columns" | "between" | "children">,
): readonly Draw[] {
  const drawRow = (first: number) => {
    const cells = items
      .slice(first, first + columns)
      .map((item, column) => <Fragment key={item.id}>{children(item, first + column)}</Fragment>);
    if (columns === 1) return cells[0]!;
    return (
      <div key={cells[0]!.key} className="grid" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
        {cells}
      </div>
    );
  };
  const rows: Draw[] = [];
  for (let first = 0; first < items.length; first += columns) {
    rows.push(remembered(() => drawRow(first)));
    // New rows don't push what stands between the others past somebody who is reading there.
    const above = first / columns + 1 - newAbove;
    const inserted = above > 0 && between?.(above);
    if (inserted) rows.push(() => <Fragment key={`after ${above}`}>{inserted}</Fragment>);
  }
  return rows;
}

/*
 * The virtualizer hides a row until it is measured, which happens before the next picture anyway, and keeps fingers off
 * while the rows move. Either would cost a new style of everything in them, just when the list has to be smooth.
 */
function Rows({ style, ref, children }: CustomContainerComponentProps): ReactNode {
  return (
    <div ref={ref} style={{ ...style, pointerEvents: undefined }}>
      {children}
    </div>
  );
}

function Row({ style, ref, children }: CustomItemComponentProps): ReactNode {
  return (
    <div ref={ref} style={{ ...style, visibility: undefined }}>
      {children}
    </div>
  );
}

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
  const { keepsPlace, newAbove } = useKeptPlace(items, scroller.current, start);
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
    () => drawRows(items ?? [], newAbove, { columns, between, children }),
    [items, newAbove, columns, between, children],
  );

  const isOffline = offline && failed === "more" && failure instanceof NetworkException;
  return (
    <>
      {/* There before the first rows are, which then show without looking for their place. */}
      <div ref={rows} className="shrink-0">
        <RowStatesContext value={rowStates}>
          <Virtualizer
            data={drawn}
            itemSize={itemSize}
            scrollRef={scroller}
            startMargin={start}
            shift={columns === 1 && keepsPlace}
            as={Rows}
            item={Row}
          >
            {(draw) => draw()}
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
