import type { ReactNode } from "react";
import { mediumImpact } from "../platform/haptics.ts";

export interface FloatingNavBarItem<Name extends string> {
  readonly name: Name;
  readonly title: string;
  /** The icon says enough; the title is for those who can't see it. */
  readonly isTitleHidden?: boolean;
  readonly icon: (selected: boolean) => ReactNode;
}

/** The row of tabs at the lower edge. The keyboard comes to it first, since a feed never ends. */
export function FloatingNavBar<Name extends string>({
  items,
  current,
  onTap,
}: {
  items: readonly FloatingNavBarItem<Name>[];
  current: Name;
  onTap: (name: Name) => void;
}): ReactNode {
  return (
    <nav className="order-last pb-safe flex shrink-0 bg-white pt-2">
      {items.map(({ name, title, isTitleHidden, icon }) => (
        <button
          key={name}
          type="button"
          data-taps="once"
          aria-label={isTitleHidden ? title : undefined}
          aria-current={name === current ? "page" : undefined}
          // Small phones have little room for the titles.
          className={`flex min-w-0 flex-col items-center justify-center gap-2 pb-[3px] text-grey ${isTitleHidden ? "flex-3" : "flex-4"}`}
          onClick={() => {
            mediumImpact();
            onTap(name);
          }}
        >
          {icon(name === current)}
          {!isTitleHidden && (
            <span className={`max-w-full truncate text-10 ${name === current ? "text-primary" : "text-ink"}`}>
              {title}
            </span>
          )}
        </button>
      ))}
    </nav>
  );
}
