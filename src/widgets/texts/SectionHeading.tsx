import type { ReactNode } from "react";
import { formatNumber } from "../../core/formats/numbers.ts";

interface Props {
  /** Stands before the title. */
  readonly icon?: ReactNode;
  readonly title: string;
  /** How many there are in all, where that is told. */
  readonly count?: number | null | undefined;
  /** What the link at the end says and does. */
  readonly link?: string | undefined;
  readonly onTap?: (() => void) | undefined;
}

/** The head of a part of a page. It keeps its distance by itself: what stands around it begins and ends without a margin. */
export function SectionHeading({ icon, title, count, link, onTap }: Props): ReactNode {
  return (
    <div className="flex items-baseline justify-between gap-4 pt-6 pb-4">
      <h2 className="text-display-large min-w-0 text-16">
        {icon && <span className="mr-1 inline-block align-[-0.125em] text-18 leading-none text-primary">{icon}</span>}
        {title}
        {count != null && <span className="text-primary"> ({formatNumber(count)})</span>}
      </h2>
      {link !== undefined && (
        <button type="button" onClick={onTap} className="text-title-small thumb shrink-0">
          {link}
        </button>
      )}
    </div>
  );
}
