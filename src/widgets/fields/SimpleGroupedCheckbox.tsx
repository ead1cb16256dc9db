import type { ReactNode } from "react";
import { toggled } from "../../core/state/toggled.ts";
import { CheckBox } from "./CheckBox.tsx";

interface SimpleGroupedCheckboxProps<Value> {
  readonly items: readonly { readonly label: string; readonly value: Value }[];
  /** In the order in which they were checked. The screen keeps them, and clears them without being told. */
  readonly selected: readonly Value[];
  readonly onItemSelected: (selected: Value[]) => void;
}

const HIGHEST_LABEL = 36;
const SMALLEST_FONT = 9;

/** A label that is too long for its row is drawn smaller. */
function shrinkToFit(label: HTMLElement | null): void {
  if (!label) return;
  label.style.fontSize = "";
  for (let size = 13; size >= SMALLEST_FONT && label.offsetHeight > HIGHEST_LABEL; size--) {
    label.style.fontSize = `${size}px`;
  }
}

/** Check boxes of which any number can be checked. */
export function SimpleGroupedCheckbox<Value>({
  items,
  selected,
  onItemSelected,
}: SimpleGroupedCheckboxProps<Value>): ReactNode {
  return items.map(({ label, value }) => (
    <label key={label} className="flex min-h-10 items-center gap-3 px-2">
      <CheckBox value={selected.includes(value)} onChanged={() => onItemSelected(toggled(selected, value))} />
      <span
        ref={shrinkToFit}
        className={`text-headline-medium leading-tight ${selected.includes(value) ? "text-primary" : "text-ink"}`}
      >
        {label}
      </span>
    </label>
  ));
}
