import type { ReactNode } from "react";

interface Props {
  readonly titles: readonly string[];
  readonly current: number;
  readonly onTap: (index: number) => void;
}

/** The titles of a screen's tabs, side by side. */
export function TabBar({ titles, current, onTap }: Props): ReactNode {
  return (
    <div role="tablist" className="flex h-10 shrink-0 border-b border-divider">
      {titles.map((title, index) => (
        <button
          key={index}
          type="button"
          role="tab"
          aria-selected={index === current}
          onClick={() => onTap(index)}
          className="-mb-px min-w-0 flex-1 truncate border-b-3 border-transparent px-1 pt-0.75 text-14 text-black aria-selected:border-primary aria-selected:font-semibold aria-selected:text-primary"
        >
          {title}
        </button>
      ))}
    </div>
  );
}
