import { useState, type ReactNode } from "react";
import IconCheck from "~icons/tabler/check";
import { navigator, useRoute } from "../../../core/navigator.ts";
import { t } from "../../../core/texts.ts";
import { LoadedContent } from "../../../widgets/pages/LoadedContent.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import type { CategorySituation } from "../records.ts";
import { categoriesProvider } from "./categories.ts";

interface Props {
  readonly title?: string | undefined;
  /** What is chosen already. */
  readonly selected: CategorySituation | undefined;
}

function BottomSheetSelectCategory({ title = t("situation.select-category-situation"), selected }: Props): ReactNode {
  const route = useRoute<CategorySituation>();
  const [chosen, choose] = useState(selected);
  return (
    <Sheet name={title} className="h-93.75 px-4 pt-3.5">
      <div className="flex shrink-0 items-center justify-between gap-2">
        <button type="button" className="text-title-small min-h-10 text-14" onClick={() => route.close()}>
          {t("base.cancel")}
        </button>
        <h2 className="text-title-medium text-center">{title}</h2>
        <button type="button" className="text-title-small min-h-10 text-14" onClick={() => route.close(chosen)}>
          {t("post.select")}
        </button>
      </div>
      <div className="flex min-h-0 grow flex-col overflow-y-auto overscroll-contain pb-4">
        <LoadedContent of={categoriesProvider.read()}>
          {(categories) =>
            categories.map((category) => (
              <label
                key={category.id}
                className="text-headline-medium relative flex min-h-12 shrink-0 items-center gap-4 border-b border-divider text-ink"
              >
                <span className="min-w-0 grow">{category.name}</span>
                <input
                  type="radio"
                  name="category"
                  checked={category.id === chosen?.id}
                  onChange={() => choose(category)}
                  className="peer absolute inset-0 cursor-pointer appearance-none"
                />
                <IconCheck className="invisible size-5 shrink-0 text-primary peer-checked:visible" />
              </label>
            ))
          }
        </LoadedContent>
      </div>
    </Sheet>
  );
}

/** Lets the user choose one category. What didn't load is asked for again. Nothing when no choice was made. */
export function chooseCategory(choice: Props): Promise<CategorySituation | undefined> {
  const categories = categoriesProvider.read();
  if (!categories.state.loading && !categories.state.value) void categories.load();
  return navigator.open<CategorySituation>(<BottomSheetSelectCategory {...choice} />, { kind: "sheet" }).result;
}
