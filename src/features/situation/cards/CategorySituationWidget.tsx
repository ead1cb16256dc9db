/*
 * Draws a short text as a small coloured label that flows inline.
 */
import type { ReactNode } from "react";

/** What somebody needs help with. */
export function CategorySituationWidget({ text }: { text: string }): ReactNode {
  return (
    <span className="inline-block rounded-md bg-peach px-2 py-0.5 text-12 leading-4 text-primary-dark">{text}</span>
  );
}
