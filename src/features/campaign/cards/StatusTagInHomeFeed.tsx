import type { ReactNode } from "react";

/** A small label over the corner of a campaign's picture. */
export function StatusTagInHomeFeed({ text }: { text: string }): ReactNode {
  return (
    <span className="absolute top-4 left-4 rounded-full bg-fill px-2 py-1 text-12 leading-4 text-ink">{text}</span>
  );
}
