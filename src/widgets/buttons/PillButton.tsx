import type { ReactNode } from "react";

interface Props {
  readonly icon: ReactNode;
  readonly text: string;
  readonly onTap: () => void;
}

/** One of a few ways on from a part of a page. */
export function PillButton({ icon, text, onTap }: Props): ReactNode {
  return (
    <button
      type="button"
      onClick={onTap}
      className="flex min-h-10 items-center gap-2 rounded-full bg-fill px-4 text-13 text-ink active:brightness-95"
    >
      <span className="text-[20px] text-primary">{icon}</span>
      {text}
    </button>
  );
}
