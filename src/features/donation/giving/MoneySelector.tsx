import type { ReactNode } from "react";
import selectPicture from "../../../assets/images/support_select.svg";
import unselectPicture from "../../../assets/images/support_unselect.svg";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { MSelectChip } from "../../../widgets/fields/MSelectChip.tsx";
import { moneySelectorData } from "./DonateCompanionViewModel.ts";

interface Props {
  readonly selected: number | undefined;
  readonly onSelected: (money: number) => void;
}

/** Amounts to give at one touch. */
export function MoneySelector({ selected, onSelected }: Props): ReactNode {
  return (
    <div className="grid auto-rows-[36px] grid-cols-3 gap-2">
      {moneySelectorData.map((money) => (
        <MSelectChip
          key={money}
          type="Filled"
          text={formatNumber(money)}
          isSelected={money === selected}
          onChanged={() => onSelected(money)}
          textAlign="center"
          contentPadding="px-2"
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
