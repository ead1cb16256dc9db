import { useEffect } from "react";
import { http } from "../../../core/http.ts";
import { Loaded } from "../../../core/Loaded.ts";
import * as s from "../../../core/schema.ts";
import { provider, useViewModel } from "../../../core/ViewModel.ts";
import { CategorySituation } from "../records.ts";

async function getCategory(): Promise<readonly CategorySituation[]> {
  const answer = s.object({ list: s.listOf(CategorySituation) });
  return (await http.get("/api/frontend/circumstance/get-category-and-category-sub", { answer })).list;
}

/** What people in need, campaigns and events are sorted by, everywhere the same. */
export const categoriesProvider = provider(() => new Loaded(getCategory), { outlivesSignOut: true });

/** Looks for the newest categories whenever somebody is about to need them. Those that are known can be chosen already. */
export function useCategories(): Loaded<readonly CategorySituation[]> {
  const categories = useViewModel(categoriesProvider);
  useEffect(() => void categories.load(), [categories]);
  return categories;
}
