import { useEffect } from "react";
import type { Broadcast } from "../../../core/state/Broadcast.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";

/** Brings a list up to date whenever somebody looks for the same once more. */
export function useSearchAgain<Item>(list: PagedList<Item>, again: Broadcast<void> | undefined): void {
  useEffect(() => again?.sub(() => void list.renew()), [list, again]);
}
