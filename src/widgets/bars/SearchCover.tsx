import type { ReactNode } from "react";

interface Props {
  /** What a search shows; nothing while there is none. */
  readonly found: ReactNode;
  readonly children: ReactNode;
}

/** Lays what a search finds over the page's own list, which keeps its place beneath. */
export function SearchCover({ found, children }: Props): ReactNode {
  const isCovered = Boolean(found);
  return (
    <div className="relative flex min-h-0 grow flex-col">
      <div inert={isCovered} className="flex min-h-0 grow flex-col">
        {children}
      </div>
      {isCovered && <div className="absolute inset-0 flex flex-col bg-white">{found}</div>}
    </div>
  );
}
