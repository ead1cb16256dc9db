import { memo, useLayoutEffect, useRef, type ReactNode } from "react";
import { Virtualizer } from "virtua";
import { getBottomPadding } from "../../../widgets/buttons/BottomButtonShadow.tsx";
import { Row, Rows } from "../../../widgets/lists/drawRows.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import type { AlbumMedia } from "./AlbumMedia.ts";
import { CameraTile, FilesTile, MediumTile } from "./MediumTile.tsx";

const COLUMNS = 4;

interface Props {
  readonly open: AlbumMedia | undefined;
  readonly needsFiles: boolean;
}

/** What stands before the photos. */
const waysTo = (needsFiles: boolean) => (needsFiles ? [CameraTile, FilesTile] : [CameraTile]);

const MediaRow = memo(function MediaRow({ row, open, needsFiles }: Props & { readonly row: number }): ReactNode {
  const ways = waysTo(needsFiles);
  const tiles = Array.from({ length: COLUMNS }, (_, column) => {
    const tile = row * COLUMNS + column;
    const Way = ways[tile];
    const place = tile - ways.length;
    if (Way) return <Way key={tile} />;
    return open && place < open.total && <MediumTile key={tile} open={open} place={place} />;
  });
  return <div className="grid grid-cols-4">{tiles}</div>;
});

/** The ways to new photos, then those of an album, four in a row. */
export function MediaGrid({ open, needsFiles }: Props): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  const rowHeight = useAppWidth() / COLUMNS;
  const album = open?.album.id;
  useLayoutEffect(() => {
    // Drawn anew instead, it would lose the tap of who doesn't wait for the first album.
    if (album !== undefined) scroller.current!.scrollTo(0, 0);
  }, [album]);
  return (
    <div
      ref={scroller}
      className="grow overflow-y-auto overscroll-y-none [overflow-anchor:none]"
      style={{ paddingBottom: getBottomPadding(), scrollPaddingBottom: getBottomPadding() }}
    >
      <Virtualizer
        data={{ length: Math.ceil((waysTo(needsFiles).length + (open?.total ?? 0)) / COLUMNS) }}
        itemSize={rowHeight}
        scrollRef={scroller}
        as={Rows}
        item={Row}
      >
        {(_, row) => <MediaRow key={row} row={row} open={open} needsFiles={needsFiles} />}
      </Virtualizer>
    </div>
  );
}
