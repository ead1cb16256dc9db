import { useState, type ReactNode } from "react";
import { withoutTurns } from "../../core/formats/isolated.ts";
import { VerifiedMark } from "../VerifiedMark.tsx";

interface Props {
  readonly children: string | null | undefined;
  /** Their identity was checked: the mark for it stays beside a name that is cut. */
  readonly verified?: boolean | null | undefined;
  /** The colour's class of that mark. */
  readonly markColor?: string;
  /** The room that a name may fill. */
  readonly lines?: 1 | 2;
  /** Classes of the letters. */
  readonly className?: string;
}

/** So many letters fit into two lines wherever a name may fill them. */
const SHORT = 25;

interface MarkedProps {
  readonly name: string;
  readonly mark: ReactNode;
  readonly className: string;
}

/** The mark follows the last word, in room that is kept for it: else it could stand in a line of its own. */
function MarkedInTwoLines({ name, mark, className }: MarkedProps): ReactNode {
  const [isCut, setCut] = useState(false);
  const look = (box: HTMLElement | null) => {
    if (box && name.length > SHORT && box.scrollHeight > box.clientHeight * 1.25) setCut(true);
  };
  return (
    <>
      <bdi ref={look} className={`line-clamp-2 wrap-anywhere ${isCut ? "" : "pr-4 *:-mr-4 *:ml-1"} ${className}`}>
        {name}
        {!isCut && mark}
      </bdi>
      {isCut && mark}
    </>
  );
}

/**
 * Somebody's name, alone or among other words. People call themselves what they like: it is cut where its room ends,
 * and another direction of writing turns nothing else around.
 */
export function Name({ children, verified, markColor, lines = 1, className = "" }: Props): ReactNode {
  const name = withoutTurns(children ?? "");
  const mark = verified && <VerifiedMark color={markColor} />;
  return (
    // A grid, since the words around a name in a flex box would take its whole length for what they need at least.
    <span className="inline-grid max-w-full min-w-0 grid-flow-col grid-cols-[minmax(0,auto)] items-center justify-start gap-1">
      {lines === 2 && mark ? (
        <MarkedInTwoLines key={name} {...{ name, mark, className }} />
      ) : (
        <>
          <bdi className={`${lines === 1 ? "truncate" : "line-clamp-2 wrap-anywhere"} ${className}`}>{name}</bdi>
          {mark}
        </>
      )}
    </span>
  );
}
