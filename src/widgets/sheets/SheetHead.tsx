import type { ReactNode } from "react";

interface Props {
  readonly title: string;
  /** Buttons beside it: one that leaves, and one that does something. */
  readonly left?: ReactNode;
  readonly right?: ReactNode;
}

/** What a sheet is called, in the middle of its upper edge whatever stands beside it. */
export function SheetHead({ title, left, right }: Props): ReactNode {
  return (
    <header className="grid min-h-10 shrink-0 grid-cols-[minmax(max-content,1fr)_minmax(0,auto)_minmax(max-content,1fr)] items-center gap-2">
      <span className="justify-self-start">{left}</span>
      <h2 className="text-display-large text-center text-16 text-balance">{title}</h2>
      <span className="justify-self-end">{right}</span>
    </header>
  );
}

/** A word beside the title that can be tapped. */
export const SheetHeadButton = ({ text, onTap }: { readonly text: string; readonly onTap: () => void }): ReactNode => (
  <button type="button" className="text-title-small min-h-10 text-14" onClick={onTap}>
    {text}
  </button>
);
