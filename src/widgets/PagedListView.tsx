import { useRef, type ReactElement, type ReactNode } from "react";
import { Virtualizer, type VirtualizerHandle } from "virtua";
import type { PagedList } from "../core/PagedList.ts";
import { t } from "../core/texts.ts";
import { useViewState } from "../core/ViewModel.ts";
import { ErrorContent } from "./ErrorScreen.tsx";
import { errorScreenType } from "./errorScreenType.ts";
import { LoadingIndicator } from "./LoadingIndicator.tsx";

interface PagedListViewProps<Item extends { readonly id: string }, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  /** How high a row usually is. */
  readonly itemSize: number;
  /** Shown when there is nothing in the list. */
  readonly empty: ReactNode;
  readonly className?: string;
  readonly children: (item: Item, index: number) => ReactElement;
}

/** The next page is asked for when so many screens are left. */
const SCREENS_AHEAD = 2;

/** Draws a list that arrives in pages: its rows, its waits and its failures. */
export function PagedListView<Item extends { readonly id: string }, Cursor>({
  list,
  itemSize,
  empty,
  className = "",
  children,
}: PagedListViewProps<Item, Cursor>): ReactNode {
  const { items, loading, failure } = useViewState(list, (state) => state);
  const rows = useRef<VirtualizerHandle>(null);

  const loadAhead = () => {
    const { scrollOffset, scrollSize, viewportSize } = rows.current!;
    const left = scrollSize - scrollOffset - viewportSize;
    if (list.state.failure === undefined && left < SCREENS_AHEAD * viewportSize) void list.more();
  };

  return (
    <div className={`flex flex-col overflow-y-auto overscroll-contain ${className}`}>
      {items?.length === 0 && !loading && empty}
      {items && items.length > 0 && (
        <Virtualizer ref={rows} data={items} itemSize={itemSize} onScroll={loadAhead} onResize={loadAhead}>
          {children}
        </Virtualizer>
      )}
      {loading && (loading === "more" || !items?.length) && <LoadingIndicator />}
      {failure !== undefined &&
        (items ? (
          <button type="button" className="text-title-small min-h-12 shrink-0" onClick={() => list.retry()}>
            {t("base.retry")}
          </button>
        ) : (
          <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void list.retry()} />
        ))}
    </div>
  );
}
