import type { ReactNode } from "react";
import IconCheck from "~icons/tabler/check";

interface CheckBoxProps {
  readonly value: boolean;
  readonly onChanged: () => void;
}

/** The box alone. It stands in a label, which says what it is for and takes the taps. */
export function CheckBox({ value, onChanged }: CheckBoxProps): ReactNode {
  return (
    <span className="relative size-5 shrink-0">
      <input
        type="checkbox"
        checked={value}
        onChange={onChanged}
        className="peer block size-full appearance-none rounded-sm border-2 border-control checked:border-primary checked:bg-primary"
      />
      <IconCheck className="pointer-events-none absolute inset-0 size-full p-0.5 text-white opacity-0 peer-checked:opacity-100" />
    </span>
  );
}
