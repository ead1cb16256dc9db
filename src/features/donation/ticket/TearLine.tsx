import type { ReactNode } from "react";

/** The dotted line along which a ticket is torn, with the notches at its ends. */
export function TearLine(): ReactNode {
  return (
    <div className="relative -my-px h-5.5 [mask:radial-gradient(circle_at_0_50%,transparent_10px,black_10.5px)_left/50.5%_100%_no-repeat,radial-gradient(circle_at_100%_50%,transparent_10px,black_10.5px)_right/50.5%_100%_no-repeat] bg-white">
      <hr className="absolute inset-x-5 top-1/2 border-t-2 border-dotted border-divider" />
    </div>
  );
}
