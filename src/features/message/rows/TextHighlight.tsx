import { Fragment, type ReactNode } from "react";
import { findWords } from "./highlights.ts";

interface Props {
  readonly text: string;
  readonly words: readonly string[];
}

/** A text in which what somebody looks for stands out. */
export function TextHighlight({ text, words }: Props): ReactNode {
  return findWords(text, words).map((part, at) =>
    part.isFound ? (
      <mark key={at} className="bg-transparent text-primary">
        {part.text}
      </mark>
    ) : (
      <Fragment key={at}>{part.text}</Fragment>
    ),
  );
}
