import type { ReactNode } from "react";

interface Props {
  readonly icon: ReactNode;
  readonly text: string;
  /** Both in words, where the text alone says too little. */
  readonly name?: string;
}

/** When or where a stop is, or how many follow it. */
export function IconWithText({ icon, text, name }: Props): ReactNode {
  return (
    <span role={name && "img"} aria-label={name} className="flex gap-1.5 text-13 leading-[1.4] wrap-anywhere text-grey">
      <span className="mt-0.5 shrink-0 text-14">{icon}</span>
      {text}
    </span>
  );
}
