import { isValidElement, useLayoutEffect, useRef, useState, type FocusEvent, type ReactNode } from "react";

interface Props {
  /** How many fit side by side on a phone. Without it all are drawn at once, as suits a few small ones. */
  readonly inSight?: number;
  /** Classes for the space around and between them. */
  readonly className: string;
  readonly children: readonly ReactNode[];
}

/** Browsers leave one where it is that peeks in, although the keyboard has come to it. */
function bringWhole({ currentTarget: row, target }: FocusEvent<HTMLElement>): void {
  const item = [...row.children].find((each) => each.contains(target))?.getBoundingClientRect();
  const seen = row.getBoundingClientRect();
  if (item && (item.left < seen.left || item.right > seen.right)) row.scrollLeft += item.left - seen.left;
}

/** Browsers stay with what stood first until now, and would hide what has come before it. */
function stayAtStart(row: HTMLElement): void {
  row.style.scrollSnapType = "none";
  row.scrollLeft = 0; // has them take that in
  row.style.scrollSnapType = "";
}

/**
 * Things side by side, to push along, which come to rest where one of them begins. What isn't in sight is drawn once
 * somebody pushes: most scroll past, and a whole row of cards at once would stop them for a moment.
 */
export function PushRow({ inSight, className, children }: Props): ReactNode {
  const row = useRef<HTMLDivElement>(null);
  const [isMoved, setMoved] = useState(false);
  const isAtStart = useRef(true);
  const first = isValidElement(children[0]) ? children[0].key : null;
  const shownFirst = useRef(first);
  useLayoutEffect(() => {
    if (shownFirst.current === first) return;
    shownFirst.current = first;
    if (isAtStart.current) stayAtStart(row.current!);
  }, [first]);
  return (
    <div
      ref={row}
      onScroll={({ currentTarget }) => {
        isAtStart.current = currentTarget.scrollLeft <= 0;
        setMoved(true);
      }}
      // The keyboard goes on to the next one. A finger opens what it taps, which shouldn't have to wait for the others.
      onFocus={(event) => {
        if (!event.target.matches(":focus-visible")) return;
        setMoved(true);
        bringWhole(event);
      }}
      className={`flex snap-x snap-mandatory overflow-x-auto overscroll-x-contain no-scrollbar *:snap-start [:where(&)]:scroll-px-4 ${className}`}
    >
      {isMoved ? children : children.slice(0, inSight)}
    </div>
  );
}
