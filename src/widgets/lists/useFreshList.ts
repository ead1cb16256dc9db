import { useEffect } from "react";
import type { PagedList } from "../../core/state/PagedList.ts";
import { useViewModel, type Provider } from "../../core/state/ViewModel.ts";

/** A list that may outlive its screen: what was there last shows at once, while it is loaded anew. */
export function useFreshList<Item, Cursor>(from: Provider<PagedList<Item, Cursor>>): PagedList<Item, Cursor> {
  const list = useViewModel(from);
  useEffect(() => {
    if (!list.state.loading) void list.reload();
  }, [list]);
  return list;
}
