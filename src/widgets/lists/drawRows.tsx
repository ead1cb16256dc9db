import { Fragment, type ReactElement, type ReactNode } from "react";
import type { CustomContainerComponentProps, CustomItemComponentProps } from "virtua";

type Draw = () => ReactElement;

export interface DrawnRow {
  /** Where its first item, or the next one, stands in the list. */
  readonly first: number;
  readonly draw: Draw;
}

/** Scrolling asks for the same rows again and again; React skips those that it knows. */
function remembered(draw: Draw): Draw {
  let drawn: ReactElement | undefined;
  return () => (drawn ??= draw());
}

interface Rules<Item> {
  /** So many items share a row. */
  readonly columns: number;
  /** What stands after so many rows. */
  readonly between: ((rowsAbove: number) => ReactNode) | undefined;
  /** So many more rows came than went above somebody who is reading. */
  readonly newAbove: number;
  readonly keyOf: (item: Item) => string;
  readonly drawItem: (item: Item, index: number, items: readonly Item[]) => ReactElement;
}

/** How to draw each row, and what stands between them. */
export function drawRows<Item>(
  items: readonly Item[],
  { columns, between, newAbove, keyOf, drawItem }: Rules<Item>,
): readonly DrawnRow[] {
  const drawRow = (first: number) => {
    const cells = items
      .slice(first, first + columns)
      .map((item, column) => <Fragment key={keyOf(item)}>{drawItem(item, first + column, items)}</Fragment>);
    if (columns === 1) return cells[0]!;
    return (
      <div key={cells[0]!.key} className="grid" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
        {cells}
      </div>
    );
  };
  const rows: DrawnRow[] = [];
  for (let first = 0; first < items.length; first += columns) {
    rows.push({ first, draw: remembered(() => drawRow(first)) });
    // New rows don't push what stands between the others past somebody who is reading there.
    const above = first / columns + 1 - newAbove;
    const inserted = above > 0 && between?.(above);
    if (inserted)
      rows.push({ first: first + columns, draw: () => <Fragment key={`after ${above}`}>{inserted}</Fragment> });
  }
  return rows;
}

/*
 * The virtualizer hides a row until it is measured, which happens before the next picture anyway, and keeps fingers off
 * while the rows move. Either would cost a new style of everything in them, just when the list has to be smooth.
 */
export function Rows({ style, ref, children }: CustomContainerComponentProps): ReactNode {
  return (
    <div ref={ref} style={{ ...style, pointerEvents: undefined }}>
      {children}
    </div>
  );
}

export function Row({ style, ref, children }: CustomItemComponentProps): ReactNode {
  return (
    <div ref={ref} style={{ ...style, visibility: undefined }}>
      {children}
    </div>
  );
}
