import { useEffect, useRef, type ReactNode } from "react";

interface Props {
  readonly titles: readonly string[];
  readonly current: number;
  readonly onTap: (index: number) => void;
  /** Each title is as wide as it needs, and they can be pushed along where there is little room. */
  readonly isScrollable?: boolean;
  /** The same, and the chosen title stands in a coloured field, in place of the line beneath it. */
  readonly hasPills?: boolean;
  /** White, as they lie on a dark picture. */
  readonly onPicture?: boolean;
}

const PILL =
  "relative min-h-8 shrink-0 rounded-full px-2.5 text-13 text-ink after:absolute after:inset-x-0 after:-inset-y-1 aria-selected:bg-primary/20 aria-selected:text-primary";

/** The titles of a screen's tabs, side by side. */
export function TabBar({
  titles,
  current,
  onTap,
  isScrollable = false,
  hasPills = false,
  onPicture = false,
}: Props): ReactNode {
  const bar = useRef<HTMLDivElement>(null);
  const canBePushed = isScrollable || hasPills;
  useEffect(() => {
    if (!canBePushed) return;
    const { offsetLeft, offsetWidth } = bar.current!.children[current] as HTMLElement;
    bar.current!.scrollTo({ left: offsetLeft + (offsetWidth - bar.current!.clientWidth) / 2 });
  }, [current, canBePushed]);
  const row = hasPills ? "min-h-12 items-center justify-between px-4" : "min-h-10 border-b border-divider";
  const pushed = canBePushed ? "overflow-x-auto overflow-y-hidden no-scrollbar" : "";
  const colors = onPicture
    ? "text-white aria-selected:border-white"
    : "text-black aria-selected:border-primary aria-selected:text-primary";
  const title = `${isScrollable ? "shrink-0 grow px-2" : "-mb-px min-w-0 flex-1 truncate px-1"} border-b-3 border-transparent pt-0.75 text-14 aria-selected:font-semibold ${colors}`;
  return (
    <div ref={bar} role="tablist" className={`relative flex shrink-0 ${row} ${pushed}`}>
      {titles.map((text, index) => (
        <button
          key={index}
          type="button"
          role="tab"
          aria-selected={index === current}
          onClick={() => onTap(index)}
          className={hasPills ? PILL : title}
        >
          {text}
        </button>
      ))}
    </div>
  );
}
