import { Fragment, useContext, useEffect, useMemo, useRef, useState, type ReactElement, type ReactNode } from "react";
import { Virtualizer } from "virtua";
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

export interface PagedRowsProps<Item extends { readonly id: string }, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  /** How high a row usually is. */
  readonly itemSize: number;
  /** So many items share a row. */
  readonly columns?: number;
  /** Leaves out what doesn't pass. Further pages are loaded until enough does. */
  readonly filter?: ((item: Item) => boolean) | undefined;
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

function inRows<Item>(items: readonly Item[], columns: number): readonly (readonly Item[])[] {
  return Array.from({ length: Math.ceil(items.length / columns) }, (_, row) =>
    items.slice(row * columns, (row + 1) * columns),
  );
}

/** Scrolling asks for the same rows again and again; React skips those that it knows. */
function rememberRows<Item extends { readonly id: string }>(
  columns: number,
  draw: (item: Item, index: number) => ReactElement,
): (row: readonly Item[], index: number) => ReactElement {
  const drawn: ReactElement[] = [];
  const drawRow = (row: readonly Item[], index: number) => {
    const cells = row.map((item, column) => <Fragment key={item.id}>{draw(item, index * columns + column)}</Fragment>);
    if (columns === 1) return cells[0]!;
    return (
      <div key={row[0]!.id} className="grid" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
        {cells}
      </div>
    );
  };
  return (row, index) => (drawn[index] ??= drawRow(row, index));
}

/** The rows of a list that arrives in pages, with its waits and failures, as a part of a `RefreshArea`. */
export function PagedRows<Item extends { readonly id: string }, Cursor>({
  list,
  itemSize,
  columns = 1,
  filter,
  empty = <NoDataWidget />,
  waiting = <LoadingIndicator />,
  lastWords,
  offline,
  children,
}: PagedRowsProps<Item, Cursor>): ReactNode {
  const { items: loaded, failure, failed, ended } = useViewState(list, (state) => state);
  const items = useMemo(() => (filter ? loaded?.filter(filter) : loaded), [loaded, filter]);
  const scroller = useContext(ScrollerContext)!;
  const [rows, setRows] = useState<HTMLElement | null>(null);
  const start = useStart(rows, scroller.current);
  const keepsPlace = useKeptPlace(items, scroller.current, start);
  const end = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const { items: known, loading: isLoading, failure: reason } = list.state;
    if (!known && !isLoading && reason === undefined) void list.reload();
  }, [list]);

  // Each change of the rows looks anew whether they reach far enough.
  useEffect(() => {
    if (!items || !end.current) return undefined;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && void list.more(), {
      root: scroller.current,
      rootMargin: AHEAD,
    });
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [list, items, scroller]);

  const [data, drawRow] = useMemo(
    () => [inRows(items ?? [], columns), rememberRows(columns, children)] as const,
    [items, columns, children],
  );

  const isOffline = offline && failed === "more" && failure instanceof NetworkException;
  return (
    <>
      {/* There before the first rows are, which then show without looking for their place. */}
      <div ref={setRows} className="shrink-0">
        {start !== undefined && (
          <Virtualizer
            data={data}
            itemSize={itemSize}
            scrollRef={scroller}
            startMargin={start}
            shift={columns === 1 && keepsPlace}
          >
            {drawRow}
          </Virtualizer>
        )}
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
