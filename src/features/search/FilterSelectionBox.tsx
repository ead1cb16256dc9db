import type { ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { SelectionBox } from "../../widgets/sheets/SelectionBox.tsx";
import { FilterBottomSheet, type FilterChoice } from "./FilterBottomSheet.tsx";

/** Opens the followed accounts, to list only their campaigns. Closing them ends the search among them. */
export function FilterSelectionBox(choice: FilterChoice): ReactNode {
  const open = async () => {
    await navigator.open(<FilterBottomSheet {...choice} />, { kind: "sheet" }).result;
    choice.onSearch("");
  };
  return <SelectionBox text={t("search.following")} onTap={open} />;
}
