import type { ReactNode } from "react";

interface Props {
  /** Classes for the space around them. */
  readonly className?: string;
  readonly children: ReactNode;
}

/**
 * Two ways on, which share their row equally, or one that has it for itself. Where a label would be cut, they stand one
 * above the other, the main one first.
 */
export function ButtonRow({ className = "", children }: Props): ReactNode {
  return (
    <div
      className={`flex shrink-0 flex-wrap-reverse gap-x-4 gap-y-2 *:min-w-fit *:grow *:basis-[calc(50%-8px)] ${className}`}
    >
      {children}
    </div>
  );
}
