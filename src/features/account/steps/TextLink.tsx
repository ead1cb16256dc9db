import type { ReactNode } from "react";

/** A link within or beside a text, with room for the thumb. */
export function TextLink({ text, onTap }: { text: string; onTap: () => void }): ReactNode {
  return (
    <button type="button" onClick={onTap} className="text-title-small -my-2.5 py-2.5">
      {text}
    </button>
  );
}
