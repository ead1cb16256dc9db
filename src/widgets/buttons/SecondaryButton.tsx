import type { ReactNode } from "react";

interface Props {
  readonly text: string;
  readonly onPressed?: (() => void) | undefined;
  /** Classes, in the place of the usual ones: "px-4 py-3.5". */
  readonly padding?: string;
}

/** The other choice, to the left of the main action. */
export function SecondaryButton({ text, onPressed, padding = "p-2.5" }: Props): ReactNode {
  return (
    <button
      type="button"
      disabled={!onPressed}
      onClick={onPressed}
      className={`text-title-small min-h-10 w-full min-w-0 truncate rounded-lg bg-white ring-1 ring-primary ring-inset active:brightness-95 disabled:text-primary/40 ${padding}`}
    >
      {text}
    </button>
  );
}
