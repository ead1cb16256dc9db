import type { ReactNode } from "react";
import { PrimaryButton } from "./PrimaryButton.tsx";

interface Props {
  readonly text?: string;
  readonly onPressed?: (() => void) | undefined;
  /** Shown when there is no text. */
  readonly children?: ReactNode;
}

/** The room that a screen leaves under its scrolling content, as a CSS length. */
export function getBottomPadding(): string {
  return "calc(72px + env(safe-area-inset-bottom))";
}

/** The main action, over the bottom edge of the surrounding screen. */
export function BottomButtonShadow({ text, onPressed, children }: Props): ReactNode {
  return (
    <div className="absolute inset-x-0 bottom-0 z-1 bg-white pb-safe shadow-top">
      <div className="px-4 py-3">
        {text === undefined ? children : <PrimaryButton text={text} onPressed={onPressed} padding="px-4 py-3.5" />}
      </div>
    </div>
  );
}
