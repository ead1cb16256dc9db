import type { ReactNode } from "react";

/**
 * Where a list or search shows that it holds nothing. Screen readers say what comes into it, so it has to be there before,
 * without children.
 */
export const HeardEmpty = ({ children }: { readonly children: ReactNode }): ReactNode => (
  <div aria-live="polite" className={children ? "flex shrink-0 grow flex-col" : undefined}>
    {children}
  </div>
);
