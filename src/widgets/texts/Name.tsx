import type { ReactNode } from "react";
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

/**
 * Somebody's name, alone or among other words. People call themselves what they like: it is cut where its room ends,
 * and another direction of writing turns nothing else around.
 */
export function Name({ children, verified, markColor, lines = 1, className = "" }: Props): ReactNode {
  return (
    // A grid, since the words around a name in a flex box would take its whole length for what they need at least.
    <span className="inline-grid max-w-full min-w-0 grid-flow-col grid-cols-[minmax(0,auto)] items-center justify-start gap-1">
      <bdi className={`${lines === 1 ? "truncate" : "line-clamp-2 wrap-anywhere"} ${className}`}>
        {withoutTurns(children ?? "")}
      </bdi>
      {verified && <VerifiedMark color={markColor} />}
    </span>
  );
}
