import type { ReactNode } from "react";
import { useAppWidth } from "../../../../widgets/pictures/useAppWidth.ts";
import { columnsOf, LANDSCAPE, widthOf } from "./sizes.ts";

interface Props<Item> {
  readonly items: readonly Item[];
  /** The signed-in user's own begin at the right. */
  readonly isMine: boolean;
  readonly keyOf: (item: Item) => string;
  /** Draws a picture with this side. */
  readonly children: (item: Item, side: number) => ReactNode;
}

/** Several pictures of one message. */
export function PictureGrid<Item>({ items, isMine, keyOf, children }: Props<Item>): ReactNode {
  const columns = columnsOf(items.length);
  const width = widthOf(LANDSCAPE, useAppWidth());
  return (
    <div
      dir={isMine ? "rtl" : "ltr"}
      className="grid gap-0.5 overflow-hidden rounded-2xl"
      style={{ width, gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}
    >
      {items.map((item) => (
        <div key={keyOf(item)} className="relative aspect-square overflow-hidden">
          {children(item, Math.ceil(width / columns))}
        </div>
      ))}
    </div>
  );
}
