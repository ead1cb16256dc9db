import type { ReactNode } from "react";
import { formatNumber } from "../../core/formats/numbers.ts";

interface Props {
  readonly title: string;
  /** How many there are in all, where that is told. */
  readonly count?: number | null | undefined;
  /** What the link at the end says and does. */
  readonly link?: string | undefined;
  readonly onTap?: (() => void) | undefined;
}

/** The head of a part of a page. */
export function SectionHeading({ title, count, link, onTap }: Props): ReactNode {
  return (
    <div className="flex min-h-10 items-center justify-between gap-4">
      <h2 className="text-display-large text-16">
        {title}
        {count != null && <span className="text-primary"> ({formatNumber(count)})</span>}
      </h2>
      {link !== undefined && (
        <button type="button" onClick={onTap} className="text-title-small min-h-10 shrink-0">
          {link}
        </button>
      )}
    </div>
  );
}
