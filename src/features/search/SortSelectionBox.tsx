import { useState, type ReactNode } from "react";
import type { TargetSearchType } from "../../core/enumerations.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { ChoiceSheet } from "../../widgets/sheets/ChoiceSheet.tsx";
import { SelectionBox } from "../../widgets/sheets/SelectionBox.tsx";

interface Props {
  /** The order that is applied. */
  readonly searchType: TargetSearchType | undefined;
  /** Gets nothing when nothing was chosen. */
  readonly onConfirm: (searchType: TargetSearchType | undefined) => void;
  readonly onReset: () => void;
}

/** Opens the orders in which campaigns can be listed, and names the one that is applied unless it is the usual one. */
export function SortSelectionBox(choice: Props): ReactNode {
  const [, label] = orders().find(([order]) => order === choice.searchType && order !== "LATEST_NEW") ?? [];
  return (
    <SelectionBox
      text={label ?? t("search.sort")}
      isActive={label !== undefined}
      onTap={() => navigator.open(<SortBottomSheet {...choice} />, { kind: "sheet" })}
    />
  );
}

const orders = (): [TargetSearchType, string][] => [
  ["LATEST_NEW", t("search.newest")],
  ["LAST_UPDATE", t("search.recent-updated")],
  ["BEST_FEATURED", t("search.best-featured")],
  ["COMING_TO_END", t("search.coming-to-end")],
  ["COMING_COMPLETED", t("search.coming-completed")],
];

function SortBottomSheet({ searchType, onConfirm, onReset }: Props): ReactNode {
  const [chosen, choose] = useState(searchType);
  return (
    <ChoiceSheet title={t("search.sort-by")} onConfirm={() => onConfirm(chosen)} onReset={onReset}>
      <div className="mt-3 divide-y divide-divider">
        {orders().map(([order, text]) => (
          <label key={order} className="text-headline-medium flex min-h-14 items-center justify-between text-ink">
            {text}
            <input
              type="radio"
              name="order"
              checked={chosen === order}
              onChange={() => choose(order)}
              className="size-5 appearance-none rounded-full border-2 border-control p-0.75 checked:border-primary checked:bg-primary checked:bg-clip-content"
            />
          </label>
        ))}
      </div>
    </ChoiceSheet>
  );
}
