/*
 * Opens a sheet of categories and resolves with the one that is confirmed. A tap on a row only
 * marks it in the sheet's own state; confirming closes the route with the marked one, cancelling
 * closes it with nothing.
 */
import { useState, type ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { LoadedContent } from "../../../widgets/pages/LoadedContent.tsx";
import { PickerRow, PickerSheet } from "../../../widgets/sheets/PickerSheet.tsx";
import type { CategorySituation } from "../records.ts";
import { categoriesProvider } from "./categories.ts";

interface Props {
  readonly title?: string | undefined;
  /** What is chosen already. */
  readonly selected: CategorySituation | undefined;
}

function BottomSheetSelectCategory({ title = t("situation.select-category-situation"), selected }: Props): ReactNode {
  const route = useRoute<CategorySituation>();
  // Starts from the earlier choice, so confirming at once gives that same object back. Confirming
  // with nothing marked gives undefined, just like cancelling.
  const [chosen, choose] = useState(selected);
  // Rows are compared by id, because the earlier choice may be another object than the loaded
  // category.
  return (
    <PickerSheet title={title} onCancel={() => route.close()} onSelect={() => route.close(chosen)} className="h-93.75">
      <LoadedContent of={categoriesProvider.read()}>
        {(categories) =>
          categories.map((category) => (
            <PickerRow
              key={category.id}
              text={category.name ?? ""}
              isChosen={category.id === chosen?.id}
              onChoose={() => choose(category)}
            />
          ))
        }
      </LoadedContent>
    </PickerSheet>
  );
}

/** Lets the user choose one category. What didn't load is asked for again. Nothing when no choice was made. */
export function chooseCategory(choice: Props): Promise<CategorySituation | undefined> {
  // A load that is on its way isn't started twice, and a value that is there isn't asked for again
  // here.
  const categories = categoriesProvider.read();
  if (!categories.state.loading && !categories.state.value) void categories.load();
  return navigator.open<CategorySituation>(<BottomSheetSelectCategory {...choice} />, { kind: "sheet" }).result;
}
