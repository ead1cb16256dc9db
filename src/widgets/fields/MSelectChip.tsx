import type { ReactNode } from "react";

export type MSelectChipType = "Filled" | "Bordered";

interface Props {
  readonly text: string;
  readonly isSelected: boolean;
  readonly onChanged: (isSelected: boolean) => void;
  readonly type?: MSelectChipType;
  readonly disabled?: boolean;
  readonly width?: number;
  readonly textAlign?: "start" | "center" | "end";
  /** What follows changes filled chips alone. Colours and spaces are classes. */
  readonly contentPadding?: string;
  readonly colorSelected?: string;
  readonly colorUnSelected?: string;
  readonly textColor?: string;
  readonly fontSize?: number;
  /** Small pictures in the corner. */
  readonly imgSelected?: string;
  readonly imgUnSelected?: string;
}

/** One choice of a row of them. Its screen keeps the state. */
export function MSelectChip(props: Props): ReactNode {
  const { text, isSelected, onChanged, type = "Bordered", disabled = false, width } = props;
  const look = type === "Filled" ? filledLook(props) : borderedLook(props);
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      disabled={disabled}
      onClick={() => onChanged(!isSelected)}
      // A thumb reaches a little above and below it.
      className={`relative max-w-full after:absolute after:inset-x-0 after:-inset-y-2 disabled:opacity-20 ${look.className}`}
      style={{ width, ...look.style }}
    >
      {type === "Filled" ? text : <span className="block truncate">{text}</span>}
    </button>
  );
}

function filledLook({
  isSelected,
  textAlign = "start",
  contentPadding = "px-3.5 py-1.75",
  colorSelected = "bg-primary",
  colorUnSelected = "bg-fill",
  textColor = "text-grey",
  fontSize,
  imgSelected,
  imgUnSelected,
}: Props) {
  const image = isSelected ? imgSelected : imgUnSelected;
  return {
    className: `text-headline-small rounded-lg bg-position-[right_3px_top_3px] bg-no-repeat font-semibold ${contentPadding} ${isSelected ? `text-white ${colorSelected}` : `${textColor} ${colorUnSelected}`}`,
    style: { textAlign, fontSize, backgroundImage: image && `url("${image}")` },
  };
}

function borderedLook({ isSelected, textAlign = "center" }: Props) {
  return {
    className: `text-headline-small rounded-full border px-3.5 py-0.5 ${isSelected ? "border-transparent bg-primary bg-clip-border text-peach" : "border-grey"}`,
    style: { textAlign },
  };
}
