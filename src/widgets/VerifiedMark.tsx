import type { ReactNode } from "react";
import IconVerified from "~icons/tabler/rosette-discount-check-filled";

/** Stands behind the name of somebody whose identity was checked. On a dark ground it needs a lighter colour. */
export function VerifiedMark({ color = "text-link" }: { color?: string }): ReactNode {
  return <IconVerified className={`inline size-3 shrink-0 align-[-0.1em] ${color}`} />;
}
