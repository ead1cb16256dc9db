import type { ReactNode } from "react";

const LOOKS = {
  strong: "bg-linear-to-r from-primary-start to-primary text-white",
  tag: "bg-tag text-white",
  /** It has been done, and can be changed. */
  soft: "bg-peach text-tag",
  quiet: "bg-divider text-ink",
  outlined: "text-primary ring-1 ring-primary ring-inset",
};

interface Props {
  readonly look?: keyof typeof LOOKS;
  readonly onTap: () => void;
  readonly children: ReactNode;
}

/** The small button of a card, which lies above the card's own tap area. */
export function CardButton({ look = "strong", onTap, children }: Props): ReactNode {
  return (
    <button
      type="button"
      onClick={onTap}
      className={`relative flex min-h-8 shrink-0 items-center gap-1 rounded-md px-4 text-12 font-semibold after:absolute after:inset-x-0 after:-inset-y-1 active:brightness-90 ${LOOKS[look]}`}
    >
      {children}
    </button>
  );
}
