/*
 * Shows the category that narrows a search, opens the chooser on a tap and reports undefined when
 * cleared. The category itself is kept by the caller.
 */
import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SelectionBox } from "../../../widgets/sheets/SelectionBox.tsx";
import type { CategorySituation } from "../records.ts";
import { useCategories } from "./categories.ts";
import { chooseCategory } from "./chooseCategory.tsx";

interface Props {
  readonly category: CategorySituation | undefined;
  /** Gets nothing when the choice is taken back. */
  readonly onChanged: (category: CategorySituation | undefined) => void;
}

/** Narrows a search to a category. */
export function CategorySelectionBox({ category, onChanged }: Props): ReactNode {
  // Called only for its effect, which starts loading on mount so that the sheet may find the
  // categories ready.
  useCategories();
  const choose = async () => {
    const chosen = await chooseCategory({ title: t("post.select-category"), selected: category });
    // Closing the sheet without a choice must not clear the filter; that is left to onClear.
    if (chosen) onChanged(chosen);
  };
  return (
    <SelectionBox
      text={category?.name ?? t("post.category")}
      isActive={category !== undefined}
      onTap={choose}
      onClear={() => onChanged(undefined)}
    />
  );
}
