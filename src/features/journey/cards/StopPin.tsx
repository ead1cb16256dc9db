import type { ReactNode } from "react";

interface Props {
  /** Of the stop within its journey. */
  readonly number: number;
  /** Classes for its colour and size. */
  readonly className: string;
}

/** A pin with the number of a stop. */
export function StopPin({ number, className }: Props): ReactNode {
  return (
    <svg viewBox="0 0 30 32" className={`shrink-0 ${className}`}>
      <path
        d="M15 32C7.4 24.6 2.500 19 2.500 12.800a12.5 12.5 0 0 1 25 0C27.500 19 22.6 24.6 15 32Z"
        fill="currentColor"
      />
      <text x="15" y="17.5" textAnchor="middle" fontSize={number < 100 ? 14 : 11} fill="#fff">
        {number}
      </text>
    </svg>
  );
}
