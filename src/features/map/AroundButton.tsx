import type { ReactNode } from "react";

interface Props {
  readonly icon: ReactNode;
  readonly onTap: () => void;
  /** How many there are of what. Large text needs two lines for it. */
  readonly children: ReactNode;
}

/** Leads from a map to the list of what lies around. */
export function AroundButton({ icon, onTap, children }: Props): ReactNode {
  return (
    <button
      type="button"
      onClick={onTap}
      className="pointer-events-auto flex min-h-10 animate-fade-in items-center gap-2 rounded-3xl bg-white px-4 py-1 text-left text-13 font-medium text-ink shadow-md *:first:size-5 *:first:shrink-0"
    >
      {icon}
      <span>{children}</span>
    </button>
  );
}
