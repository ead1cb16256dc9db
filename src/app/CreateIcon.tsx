import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";

/** A plus that draws the eye when it first shows, and then keeps still. */
export function CreateIcon(): ReactNode {
  return (
    <span className="relative flex size-12 items-center justify-center">
      <span className="motion-safe:animate-ripple absolute size-10 rounded-full bg-primary opacity-0" />
      <span className="relative flex size-10 items-center justify-center rounded-full bg-primary text-white">
        <IconPlus className="size-6" />
      </span>
    </span>
  );
}
