import { useEffect } from "react";
import type { Broadcast } from "../../../core/state/Broadcast.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";

/** Loads what a list shows anew whenever somebody looks for the same once more. */
export function useSearchAgain<Item>(list: PagedList<Item>, again: Broadcast<void> | undefined): void {
  useEffect(() => again?.sub(() => void list.reload()), [list, again]);
}
