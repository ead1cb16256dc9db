import type { ReactNode } from "react";
import { RoundedLoadingButton, type RoundedLoadingButtonController } from "./RoundedLoadingButton.tsx";

interface Props {
  readonly text: string;
  readonly onPressed?: (() => void) | undefined;
  readonly controller: RoundedLoadingButtonController;
  /** Classes, in the place of the usual ones: "bg-fill", "text-ink". */
  readonly color?: string;
  readonly textColor?: string;
}

/** A main action that shows a spinner while it runs: its screen starts and stops it through the controller. */
export function LoadingButton({
  text,
  onPressed,
  controller,
  color = "bg-primary",
  textColor = "text-white",
}: Props): ReactNode {
  return (
    <RoundedLoadingButton controller={controller} onPressed={onPressed} color={`${color} ${textColor}`}>
      <span className={`text-title-small block truncate ${textColor}`}>{text}</span>
    </RoundedLoadingButton>
  );
}
