import { Fragment, type ReactElement, type ReactNode } from "react";
import type { CustomContainerComponentProps, CustomItemComponentProps } from "virtua";
import { sameStart } from "./sameStart.ts";

type Draw = () => ReactElement;

export interface DrawnRow {
  /** Where its first item, or the next one, stands in the list. */
  readonly first: number;
  readonly draw: Draw;
}

/**
 * Scrolling asks for the same rows again and again; React skips those that it knows. It holds what shows, and the rest
 * of a long list needn't stay in memory.
 */
function remembered(draw: Draw): Draw {
  let drawn: WeakRef<ReactElement> | undefined;
  return () => {
    const known = drawn?.deref();
    if (known) return known;
    const element = draw();
    drawn = new WeakRef(element);
    return element;
  };
}

interface Rules<Item> {
  /** So many items share a row. */
  readonly columns: number;
  /** What stands after so many rows. */
  readonly between: ((rowsAbove: number) => readonly ReactNode[]) | undefined;
  /** So many more rows came than went above somebody who is reading. */
  readonly newAbove: number;
  readonly keyOf: (item: Item) => string;
  readonly drawItem: (item: Item, index: number, items: readonly Item[]) => ReactElement;
}

/**
 * Tells how to draw each row, and what stands between them. Rows above a change stay as they were, so that a further
 * page costs a list of thousands no more than a short one.
 */
export class RowDrawer<Item> {
  private readonly rules: Rules<Item>;
  private items: readonly Item[] = [];
  private rows: readonly DrawnRow[] = [];

  constructor(rules: Rules<Item>) {
    this.rules = rules;
  }

  draw(items: readonly Item[]): readonly DrawnRow[] {
    if (items === this.items) return this.rows;
    const { columns } = this.rules;
    // The last row that is the same has another neighbour now.
    const same = Math.max(0, sameStart(this.items, items) - 1);
    const start = same - (same % columns);
    let kept = this.rows.length;
    while (kept > 0 && this.rows[kept - 1]!.first >= start) kept--;

    const rows = this.rows.slice(0, kept);
    for (let first = start; first < items.length; first += columns) {
      rows.push(...this.drawBetween(first), this.drawRow(items.slice(first, first + columns), first));
    }
    rows.push(...this.drawBetween(Math.ceil(items.length / columns) * columns));
    this.items = items;
    this.rows = rows;
    return rows;
  }

  private drawRow(row: readonly Item[], first: number): DrawnRow {
    const { columns, keyOf, drawItem } = this.rules;
    const draw = () => {
      const cells = row.map((item, column) => (
        <Fragment key={keyOf(item)}>{drawItem(item, first + column, this.items)}</Fragment>
      ));
      if (columns === 1) return cells[0]!;
      return (
        <div key={cells[0]!.key} className="grid" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
          {cells}
        </div>
      );
    };
    return { first, draw: remembered(draw) };
  }

  /** What stands above the row that begins with this item. */
  private drawBetween(first: number): DrawnRow[] {
    const { columns, between, newAbove } = this.rules;
    // New rows don't push what stands between the others past somebody who is reading there.
    const above = first / columns - newAbove;
    const inserted = first > 0 && above > 0 ? (between?.(above) ?? []) : [];
    return inserted.map((row, index) => ({
      first,
      draw: () => <Fragment key={`${index} after ${above}`}>{row}</Fragment>,
    }));
  }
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
