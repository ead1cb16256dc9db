import type { ReactNode } from "react";

/** When or where a stop is. */
export function IconWithText({ icon, text }: { readonly icon: ReactNode; readonly text: string }): ReactNode {
  return (
    <span className="flex gap-1.5 text-13 leading-[1.4] wrap-anywhere text-grey">
      <span className="mt-0.5 shrink-0 text-14">{icon}</span>
      {text}
    </span>
  );
}
