import type { ReactNode } from "react";

/** A row of things to push along, between the posts. */
interface Strip {
  /** So many posts stand above it; with none it ends the head of the feed. */
  readonly after: 0 | 5 | 10 | 15 | 20;
  /** Takes no room while it has nothing to show. */
  readonly strip: ReactNode;
  /** Loads what it shows: at the start, and with each refresh. It minds its own failures. */
  readonly load: () => Promise<unknown>;
}

const STRIPS: readonly Strip[] = [];

export const loadStrips = (): Promise<unknown> => Promise.all(STRIPS.map(({ load }) => load()));

/** What stands after so many posts. */
export function stripAfter(posts: number): ReactNode {
  const found = STRIPS.find(({ after }) => after === posts);
  return found && <div className="border-b-4 border-fill empty:hidden">{found.strip}</div>;
}
