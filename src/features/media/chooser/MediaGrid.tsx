import { memo, useRef, type ReactNode } from "react";
import { Virtualizer } from "virtua";
import { PhotoGallery } from "../../../platform/pictures/photoLibrary.ts";
import { getBottomPadding } from "../../../widgets/buttons/BottomButtonShadow.tsx";
import { Row, Rows } from "../../../widgets/lists/drawRows.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import type { AlbumMedia } from "./AlbumMedia.ts";
import { CameraTile, FilesTile, MediumTile } from "./MediumTile.tsx";

const COLUMNS = 4;

/** What stands before the photos. */
const WAYS = PhotoGallery.needsFiles ? [CameraTile, FilesTile] : [CameraTile];

interface RowProps {
  readonly row: number;
  readonly open: AlbumMedia | undefined;
}

const MediaRow = memo(function MediaRow({ row, open }: RowProps): ReactNode {
  const tiles = Array.from({ length: COLUMNS }, (_, column) => {
    const tile = row * COLUMNS + column;
    const Way = WAYS[tile];
    const place = tile - WAYS.length;
    if (Way) return <Way key={tile} />;
    return open && place < open.total && <MediumTile key={tile} open={open} place={place} />;
  });
  return <div className="grid grid-cols-4">{tiles}</div>;
});

/** The ways to new photos, then those of an album, four in a row. */
export function MediaGrid({ open }: { open: AlbumMedia | undefined }): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  const rowHeight = useAppWidth() / COLUMNS;
  return (
    <div
      ref={scroller}
      className="grow overflow-y-auto overscroll-y-none [overflow-anchor:none]"
      style={{ paddingBottom: getBottomPadding() }}
    >
      <Virtualizer
        data={{ length: Math.ceil((WAYS.length + (open?.total ?? 0)) / COLUMNS) }}
        itemSize={rowHeight}
        scrollRef={scroller}
        as={Rows}
        item={Row}
      >
        {(_, row) => <MediaRow key={row} row={row} open={open} />}
      </Virtualizer>
    </div>
  );
}
