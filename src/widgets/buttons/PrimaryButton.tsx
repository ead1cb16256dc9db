import { useId, type ReactNode } from "react";

interface Props {
  readonly text?: string;
  readonly onPressed?: (() => void) | undefined;
  /** Why there is no action yet. Who can't see that it is grey then finds the button all the same, and hears it. */
  readonly whyNot?: string | undefined;
  /** Classes, in the place of the usual ones: "px-4 py-3.5", "bg-fill", "text-ink". */
  readonly padding?: string;
  readonly color?: string;
  readonly textColor?: string;
  /** Classes of an outline, which has none otherwise: "ring-primary". */
  readonly borderSide?: string;
  readonly fontSize?: number;
  /** The label's line height, as a multiple of its size. */
  readonly height?: number;
  readonly children?: ReactNode;
}

/** The main action. It is as wide as its surroundings; without an action it is inactive. */
export function PrimaryButton({
  text = "",
  onPressed,
  whyNot,
  padding = "px-1.5 py-2.5",
  color = "bg-primary",
  textColor = "text-white",
  borderSide,
  fontSize = 14,
  height = 1.5,
  children,
}: Props): ReactNode {
  const id = useId();
  const tellsWhy = !onPressed && whyNot !== undefined;
  return (
    <button
      type="button"
      {...(tellsWhy ? { "aria-disabled": true, "aria-describedby": id } : { disabled: !onPressed })}
      onClick={onPressed}
      className={`w-full min-w-0 rounded-lg font-semibold active:brightness-90 disabled:bg-disabled disabled:brightness-100 aria-disabled:bg-disabled aria-disabled:brightness-100 ${padding} ${color} ${textColor} ${borderSide ? `ring-1 ring-inset ${borderSide}` : ""}`}
      style={{ fontSize, lineHeight: height }}
    >
      {children ?? <span className="block truncate">{text}</span>}
      {tellsWhy && (
        <span id={id} hidden>
          {whyNot}
        </span>
      )}
    </button>
  );
}
