import type { ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { categoriesProvider } from "../../situation/category/categories.ts";

interface Props {
  readonly selectedIds: readonly string[];
  readonly onSelect: (categoryId: string) => void;
}

/** The categories that narrow what the map shows, once they are known. */
export function CategoryChips({ selectedIds, onSelect }: Props): ReactNode {
  const categories = useViewState(useViewModel(categoriesProvider), (state) => state.value) ?? [];
  return (
    <div className="pointer-events-auto flex gap-2 overflow-x-auto px-4 py-1 no-scrollbar">
      {categories.map(({ id, name }) => {
        const isSelected = selectedIds.includes(id ?? "");
        return (
          <button
            key={id}
            type="button"
            aria-pressed={isSelected}
            onClick={() => onSelect(id ?? "")}
            className={`min-h-10 shrink-0 rounded-full px-4 text-13 shadow-md ${isSelected ? "bg-peach text-error" : "bg-white text-ink"}`}
          >
            {name}
          </button>
        );
      })}
    </div>
  );
}
