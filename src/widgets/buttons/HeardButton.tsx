import type { ReactNode } from "react";

interface Props {
  readonly name: string;
  readonly onTap: () => void;
}

/** What others do with a finger, for a phone's screen reader. A keyboard has a key for it, and no need to stop there. */
export const HeardButton = ({ name, onTap }: Props): ReactNode => (
  <button type="button" tabIndex={-1} aria-label={name} onClick={onTap} className="sr-only" />
);
