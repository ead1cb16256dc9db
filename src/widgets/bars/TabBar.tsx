import { useEffect, useRef, type ReactNode } from "react";

interface Props {
  readonly titles: readonly string[];
  readonly current: number;
  readonly onTap: (index: number) => void;
  /** Each title is as wide as it needs, and they can be pushed along where there is little room. */
  readonly isScrollable?: boolean;
}

/** The titles of a screen's tabs, side by side. */
export function TabBar({ titles, current, onTap, isScrollable = false }: Props): ReactNode {
  const bar = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!isScrollable) return;
    const { offsetLeft, offsetWidth } = bar.current!.children[current] as HTMLElement;
    bar.current!.scrollTo({ left: offsetLeft + (offsetWidth - bar.current!.clientWidth) / 2 });
  }, [current, isScrollable]);
  return (
    <div
      ref={bar}
      role="tablist"
      className={`relative flex h-10 shrink-0 border-b border-divider ${isScrollable ? "overflow-x-auto overflow-y-hidden [scrollbar-width:none]" : ""}`}
    >
      {titles.map((title, index) => (
        <button
          key={index}
          type="button"
          role="tab"
          aria-selected={index === current}
          onClick={() => onTap(index)}
          className={`${isScrollable ? "shrink-0 grow px-2" : "-mb-px min-w-0 flex-1 truncate px-1"} border-b-3 border-transparent pt-0.75 text-14 text-black aria-selected:border-primary aria-selected:font-semibold aria-selected:text-primary`}
        >
          {title}
        </button>
      ))}
    </div>
  );
}
