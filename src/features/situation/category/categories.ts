import { useEffect } from "react";
import { Loaded } from "../../../core/state/Loaded.ts";
import { provider, useViewModel } from "../../../core/state/ViewModel.ts";
import type { CategorySituation } from "../records.ts";
import { SituationClient } from "../SituationClient.ts";

/** What people in need, campaigns and events are sorted by, everywhere the same. */
export const categoriesProvider = provider(
  () => new Loaded<readonly CategorySituation[]>(() => SituationClient.getCategory()),
  { outlivesSignOut: true },
);

/** Looks for the newest categories whenever somebody is about to need them. Those that are known can be chosen already. */
export function useCategories(): Loaded<readonly CategorySituation[]> {
  const categories = useViewModel(categoriesProvider);
  useEffect(() => void categories.load(), [categories]);
  return categories;
}
