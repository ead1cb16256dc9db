import type { ReactNode } from "react";
import selectPicture from "../../assets/images/support_select.svg";
import unselectPicture from "../../assets/images/support_unselect.svg";
import { MSelectChip } from "./MSelectChip.tsx";

interface Props {
  readonly choices: readonly number[];
  readonly writtenAs: (choice: number) => string;
  readonly selected: number | undefined;
  readonly onSelected: (choice: number) => void;
  /** A class that tells how many stand side by side. */
  readonly columns: string;
}

/** Amounts to choose at one touch. */
export function AmountChips({ choices, writtenAs, selected, onSelected, columns }: Props): ReactNode {
  return (
    <div className={`grid auto-rows-[36px] gap-2 ${columns}`}>
      {choices.map((choice) => (
        <MSelectChip
          key={choice}
          type="Filled"
          text={writtenAs(choice)}
          isSelected={choice === selected}
          onChanged={() => onSelected(choice)}
          textAlign="center"
          contentPadding="px-1"
          colorSelected="bg-tag"
          colorUnSelected="bg-white ring-1 ring-divider ring-inset"
          textColor="text-ink"
          fontSize={14}
          imgSelected={selectPicture}
          imgUnSelected={unselectPicture}
        />
      ))}
    </div>
  );
}
