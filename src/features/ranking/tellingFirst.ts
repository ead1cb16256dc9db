import type { LoadPage } from "../../core/state/PagedList.ts";

/** The same source, which also tells what each first page has brought. */
export const tellingFirst =
  <Item, Cursor>(load: LoadPage<Item, Cursor>, tell: (items: readonly Item[]) => void): LoadPage<Item, Cursor> =>
  async (cursor, left) => {
    const page = await load(cursor, left);
    if (cursor === undefined) tell(page.items);
    return page;
  };
