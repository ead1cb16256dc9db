import {
  memo,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type FocusEvent,
  type KeyboardEvent,
  type ReactNode,
} from "react";
import { Virtualizer } from "virtua";
import { t } from "../../../core/texts.ts";
import { getBottomPadding } from "../../../widgets/buttons/BottomButtonShadow.tsx";
import { Row, Rows } from "../../../widgets/lists/drawRows.tsx";
import { stepOf } from "../../../widgets/lists/stepOf.ts";
import { WalkedByKeys } from "../../../widgets/lists/WalkedByKeys.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import type { AlbumMedia } from "./AlbumMedia.ts";
import { CameraTile, ChoosingContext, FilesTile, MediumTile } from "./MediumTile.tsx";

const COLUMNS = 4;

interface Props {
  readonly open: AlbumMedia | undefined;
  readonly needsFiles: boolean;
}

/** What stands before the photos. */
const waysTo = (needsFiles: boolean) => (needsFiles ? [CameraTile, FilesTile] : [CameraTile]);

interface RowProps extends Props {
  readonly row: number;
  /** The tile that the Tab key comes to, where it is one of these. */
  readonly stop: number | undefined;
}

const MediaRow = memo(function MediaRow({ row, stop, open, needsFiles }: RowProps): ReactNode {
  const ways = waysTo(needsFiles);
  const total = ways.length + (open?.total ?? 0);
  const tiles = Array.from({ length: Math.min(COLUMNS, total - row * COLUMNS) }, (_, column) => row * COLUMNS + column);
  return (
    <div className="grid grid-cols-4">
      {tiles.map((tile) => {
        const Way = ways[tile];
        const tabIndex = tile === stop ? 0 : -1;
        return (
          // Its right and lower edges part it from the next tiles.
          <div key={tile} data-tile={tile} className="relative aspect-square pr-px pb-px">
            {Way ? (
              <Way tabIndex={tabIndex} />
            ) : (
              <MediumTile open={open!} place={tile - ways.length} tabIndex={tabIndex} />
            )}
          </div>
        );
      })}
    </div>
  );
});

/**
 * The ways to new photos, then those of an album, four in a row. The Tab key comes to one of them alone, and the arrow keys
 * walk from there: else what follows thousands of photos would be out of reach.
 */
export function MediaGrid({ open, needsFiles }: Props): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  const rowHeight = useAppWidth() / COLUMNS;
  const album = open?.album.id;
  useLayoutEffect(() => {
    // Drawn anew instead, it would lose the tap of who doesn't wait for the first album.
    if (album !== undefined) scroller.current!.scrollTo(0, 0);
  }, [album]);

  const count = waysTo(needsFiles).length + (open?.total ?? 0);
  const [last, setLast] = useState(0);
  const stop = Math.min(last, count - 1);
  const stopRow = Math.floor(stop / COLUMNS);
  const { isVideo } = useContext(ChoosingContext)!;

  const walks = useRef(false);
  const walk = (event: KeyboardEvent) => {
    const step = stepOf(event.key, COLUMNS);
    if (step === undefined) return;
    event.preventDefault(); // it would scroll
    if (stop + step < 0 || stop + step >= count) return;
    walks.current = true;
    setLast(stop + step);
  };
  useEffect(() => {
    if (walks.current) scroller.current!.querySelector<HTMLElement>(`[data-tile="${stop}"] [tabindex]`)?.focus();
    walks.current = false;
  });
  const follow = ({ target }: FocusEvent) => {
    const tile = target.closest<HTMLElement>("[data-tile]");
    if (tile) setLast(Number(tile.dataset.tile));
  };

  return (
    <WalkedByKeys
      ref={scroller}
      name={t(isVideo ? "base.video" : "base.photos")}
      onKeyDown={walk}
      onFocus={follow}
      className="grow overflow-y-auto overscroll-y-none [overflow-anchor:none]"
      style={{ paddingBottom: getBottomPadding(), scrollPaddingBottom: getBottomPadding() }}
    >
      <Virtualizer
        data={{ length: Math.ceil(count / COLUMNS) }}
        itemSize={rowHeight}
        scrollRef={scroller}
        keepMounted={[stopRow]}
        as={Rows}
        item={Row}
      >
        {(_, row) => (
          <MediaRow key={row} row={row} stop={row === stopRow ? stop : undefined} open={open} needsFiles={needsFiles} />
        )}
      </Virtualizer>
    </WalkedByKeys>
  );
}
