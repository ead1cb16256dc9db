import type { ReactNode } from "react";
import IconChevronDown from "~icons/tabler/chevron-down";

interface SelectionBoxProps {
  readonly text: string;
  /** Something is chosen in it. */
  readonly isActive?: boolean;
  readonly onTap: () => void;
}

/** One of the boxes above a search's results, which opens what narrows or sorts them. */
export function SelectionBox({ text, isActive = false, onTap }: SelectionBoxProps): ReactNode {
  return (
    <button
      type="button"
      aria-haspopup="dialog"
      onClick={onTap}
      className={`text-body flex min-h-10 shrink-0 items-center gap-4 rounded-lg px-3 whitespace-nowrap ${isActive ? "bg-peach" : "bg-fill"}`}
    >
      {text}
      <IconChevronDown className={`size-5 ${isActive ? "text-primary" : ""}`} />
    </button>
  );
}
