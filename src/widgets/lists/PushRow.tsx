import { useState, type ReactNode } from "react";

interface Props {
  /** How many fit side by side on a phone. */
  readonly inSight: number;
  /** Classes for the space around and between them. */
  readonly className: string;
  readonly children: readonly ReactNode[];
}

/**
 * Things side by side, to push along. What isn't in sight is drawn once somebody does: most scroll past, and a whole row
 * of cards at once would stop them for a moment.
 */
export function PushRow({ inSight, className, children }: Props): ReactNode {
  const [isMoved, setMoved] = useState(false);
  return (
    <div
      onScroll={() => setMoved(true)}
      // The keyboard goes on to the next one. A finger opens what it taps, which shouldn't have to wait for the others.
      onFocus={({ target }) => target.matches(":focus-visible") && setMoved(true)}
      className={`flex overflow-x-auto overscroll-x-contain no-scrollbar ${className}`}
    >
      {isMoved ? children : children.slice(0, inSight)}
    </div>
  );
}
