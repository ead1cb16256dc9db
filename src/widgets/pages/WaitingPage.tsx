import type { ReactNode } from "react";
import { MAppBar } from "../bars/MAppBar.tsx";
import { LoadingIndicator } from "./LoadingIndicator.tsx";
import { useCanLeave } from "./useCanLeave.ts";

/** Stands for a page whose own code is still on its way. With a weak signal that takes long, and one may rather go back. */
export function WaitingPage(): ReactNode {
  return (
    <>
      {useCanLeave() && (
        // As late as the ring: most pages are there before.
        <div className="animate-fade-in [animation-delay:200ms] [animation-fill-mode:backwards]">
          <MAppBar />
        </div>
      )}
      <LoadingIndicator />
    </>
  );
}
