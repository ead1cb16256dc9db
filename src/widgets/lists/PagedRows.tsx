import {
  Activity,
  useContext,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useState,
  type ReactElement,
  type ReactNode,
} from "react";
import { flushSync } from "react-dom";
import { Virtualizer } from "virtua";
import { lookAgain } from "../../core/state/lookAgain.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { ErrorContent } from "../pages/ErrorScreen.tsx";
import { errorScreenType } from "../pages/errorScreenType.ts";
import { LoadingIndicator } from "../pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../pages/NoDataWidget.tsx";
import { Row, RowDrawer, Rows } from "./drawRows.tsx";
import { HeardEmpty } from "./HeardEmpty.tsx";
import { ListEdge, type Side } from "./ListEdge.tsx";
import { ListPlace } from "./ListPlace.ts";
import { ScrollerContext, ShownContext } from "./RefreshArea.tsx";
import { RowStatesContext } from "./rowState.ts";
import { SteadyPlace } from "./SteadyPlace.tsx";
import { useKeptPlace } from "./useKeptPlace.ts";
import { useRowsAhead } from "./useRowsAhead.ts";

export interface PagedRowsProps<Item, Cursor> {
  readonly list: PagedList<Item, Cursor>;
  /** How high the lowest rows usually are. When they turn out lower than thought, more have to be drawn at once. */
  readonly itemSize: number;
  /** So many items share a row. */
  readonly columns?: number;
  /** Leaves out what doesn't pass. Further pages are loaded until enough does. */
  readonly filter?: ((item: Item) => boolean) | undefined;
  /** The newest stand at the bottom, as in a chat: one begins to read there, and stays there while others arrive. */
  readonly fromEnd?: boolean;
  /** What stands after so many rows. These are rows of their own, so that a scrolling list has less to draw at once. */
  readonly between?: (rowsAbove: number) => readonly ReactNode[];
  /** Shown when there is nothing in the list. */
  readonly empty?: ReactNode;
  /** Shown until the first rows are there. */
  readonly waiting?: ReactNode;
  /** Shown below the very last row. */
  readonly lastWords?: ReactNode;
  /** Shown where further rows would stand when they fail to come for lack of a connection. */
  readonly offline?: ReactNode;
  /** Loads the first rows again after they failed to come. */
  readonly onReload?: () => void;
  /** What to tap for further rows on a side. Where there is nothing, they come as one scrolls. */
  readonly linkTo?: (side: Side) => ReactNode;
  /** Draws a row. The others tell whether a new day begins with it. */
  readonly children: (item: Item, index: number, items: readonly Item[]) => ReactElement;
}

const NO_ROWS: readonly never[] = [];

/** So many pixels beyond the screen are drawn ahead of somebody who scrolls. */
const BEYOND = 200;

/** Wishes to see an item that have come true. */
const fulfilled = new WeakSet<object>();

/** The rows of a list that arrives in pages, with its waits and failures, as a part of a `RefreshArea`. */
export function PagedRows<Item, Cursor>({
  list,
  itemSize,
  columns = 1,
  between,
  filter,
  fromEnd = false,
  empty = <NoDataWidget />,
  waiting = <LoadingIndicator />,
  lastWords,
  offline,
  onReload = () => void list.retry(),
  linkTo,
  children,
}: PagedRowsProps<Item, Cursor>): ReactNode {
  const { keyOf } = list;
  const { items: loaded, loading, failure, ended, hasEarlier, opensAt } = useViewState(list, (state) => state);
  const items = useMemo(() => (filter ? loaded?.filter(filter) : loaded), [loaded, filter]);
  const scroller = useContext(ScrollerContext)!;
  const isShown = useContext(ShownContext);
  const [place] = useState(() => new ListPlace(scroller, fromEnd));
  // Rows are drawn once it is known where they begin: as if at the top, those far down a page would be for nothing.
  const [start, setStart] = useState<number>();
  // At once: rows that arrive in the next moment are drawn only as far as the screen reaches.
  useEffect(() => (isShown ? place.watch((now) => flushSync(() => setStart(now))) : undefined), [place, isShown]);
  useEffect(
    () =>
      list.store.subscribe(({ items: now }, { items: before }) => {
        if (now && before && now[0] !== before[0]) place.catchUp();
      }),
    [list, place],
  );
  const { items: current, keepsPlace, newAbove } = useKeptPlace(place, { items, hasEarlier, keyOf });
  const [rowStates] = useState(() => new Map<string, unknown>());

  useEffect(() => {
    const { items: known, loading: isLoading, failure: reason } = list.state;
    if (!known && !isLoading && reason === undefined) void list.reload();
  }, [list]);

  useEffect(
    () =>
      lookAgain.sub(() => {
        const { items: known, hasEarlier: isOlderPart } = list.state;
        if (known && !isOlderPart) void list.renew(); // the newest don't show where further rows stand above
      }),
    [list],
  );

  // What opens at its end draws its rows twice. Together with the answer, that would keep a slow phone from reacting.
  const isDrawn = useDeferredValue(items !== undefined) || !fromEnd || opensAt !== undefined;

  // The rest a moment later: the rows that one sees are enough for a slow phone to draw at once.
  const reachesOn = useDeferredValue(items !== undefined, false);

  const ahead = useRowsAhead(place, isShown && items !== undefined && !fromEnd);

  const drawer = useMemo(
    () => new RowDrawer({ columns, between, newAbove, keyOf, drawItem: children }),
    [newAbove, columns, between, keyOf, children],
  );
  const drawn = useMemo(() => drawer.draw(current ?? []), [drawer, current]);
  useLayoutEffect(() => {
    place.draws(drawn, (key) => (current ?? []).findIndex((item) => keyOf(item) === key), ended);
    if (opensAt && !fulfilled.has(opensAt) && place.open(opensAt)) fulfilled.add(opensAt);
  }, [place, drawn, current, keyOf, opensAt, ended]);

  const readAt = useEffectEvent(() => {
    const read = place.read();
    const item = read && current?.[read.item];
    return item && { key: keyOf(item), past: read.past };
  });
  useEffect(() => list.tellReadAt(() => readAt()), [list]);

  const error = errorScreenType(failure);
  const edge = { list, items, linkTo, offline };
  return (
    <>
      {items && hasEarlier && <ListEdge side="earlier" {...edge} />}
      {/* There before the first rows are, which then show without looking for their place. */}
      <div ref={place.rowsAt} className="shrink-0">
        <RowStatesContext value={rowStates}>
          <Activity mode={isShown ? "visible" : "hidden"}>
            <Virtualizer
              ref={place.virtualizer}
              data={isDrawn && start !== undefined ? drawn : NO_ROWS}
              itemSize={itemSize}
              scrollRef={scroller}
              startMargin={start ?? 0}
              bufferSize={reachesOn ? BEYOND : 0}
              // What has come above somebody who reads on would be drawn in their stead.
              keepMounted={newAbove === 0 && ahead.length > 0 ? ahead : undefined}
              shift={columns === 1 && keepsPlace}
              onResize={() => place.rowsMeasured()}
              as={Rows}
              item={Row}
            >
              {({ draw }) => draw()}
            </Virtualizer>
          </Activity>
        </RowStatesContext>
      </div>
      <HeardEmpty>{isDrawn && ended && items?.length === 0 && empty}</HeardEmpty>
      {items && isDrawn ? (
        <div className="shrink-0">
          {ended && items.length > 0 && lastWords}
          {!ended && <ListEdge side="more" {...edge} />}
        </div>
      ) : (
        <SteadyPlace hasFailed={error !== undefined} isLoading={loading !== undefined}>
          {error ? <ErrorContent type={error} onReload={onReload} /> : waiting}
        </SteadyPlace>
      )}
    </>
  );
}
