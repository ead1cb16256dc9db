import type { ReactNode } from "react";
import { PrimaryButton } from "./PrimaryButton.tsx";

interface Props {
  readonly text: string;
  /** Without an action the button is grey and takes no taps. */
  readonly onPressed: (() => void) | undefined;
}

/** The one thing to do with a page, on a bar under its content. */
export function ButtonWidget({ text, onPressed }: Props): ReactNode {
  return (
    <footer className="relative order-last shrink-0 bg-white pb-safe shadow-top">
      <div className="px-4 py-3">
        <PrimaryButton
          text={text}
          onPressed={onPressed}
          padding="px-4 py-3.5"
          color="bg-linear-to-r from-primary-start to-primary disabled:bg-none"
        />
      </div>
    </footer>
  );
}
