import { useRef, type ReactNode } from "react";
import IconTrash from "~icons/tabler/trash";

interface Props {
  readonly onTap: () => void;
  /** What the button beside it is called. */
  readonly deleteText: string;
  readonly onDelete: () => void;
  readonly children: ReactNode;
}

/** A row to tap, or to push aside for the button that deletes it. */
export function SwipedRow({ onTap, deleteText, onDelete, children }: Props): ReactNode {
  const row = useRef<HTMLDivElement>(null);
  const closeThen = (action: () => void) => () => {
    row.current!.scrollTo({ left: 0 });
    action();
  };
  return (
    <div
      ref={row}
      className="flex snap-x snap-mandatory overflow-x-auto overflow-y-hidden overscroll-x-contain no-scrollbar motion-safe:scroll-smooth"
    >
      <button type="button" onClick={closeThen(onTap)} className="w-full shrink-0 snap-start px-4 py-3 active:bg-fill">
        {children}
      </button>
      <button
        type="button"
        aria-label={deleteText}
        onClick={closeThen(onDelete)}
        className="flex w-1/4 shrink-0 snap-end items-center justify-center bg-[#fe4a49] text-white"
      >
        <IconTrash className="size-6" />
      </button>
    </div>
  );
}
