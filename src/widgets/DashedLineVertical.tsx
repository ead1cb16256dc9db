import type { ReactNode } from "react";

/** The way between two places of a list of directions, as tall as its surroundings allow. */
export function DashedLineVertical(): ReactNode {
  return (
    <span
      aria-hidden
      className="block h-full w-0.5 bg-[repeating-linear-gradient(var(--color-primary)_0_6px,transparent_6px_8px)]"
    />
  );
}
