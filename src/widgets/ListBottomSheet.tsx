import type { ReactNode } from "react";
import { useRoute } from "../core/navigator.ts";
import { shortened } from "../core/shortened.ts";
import { Sheet } from "./Sheet.tsx";

export interface ListBottomSheetItemData<Id extends string = string> {
  readonly id: Id;
  readonly title: string;
  readonly icon: ReactNode;
  readonly subtitle?: string | undefined;
}

interface ListBottomSheetProps<Id extends string> {
  /** What screen readers call it. */
  readonly name: string;
  readonly data: readonly ListBottomSheetItemData<Id>[];
}

const LONGEST_TITLE = 29;

/** A short menu. The sheet's result is the chosen row's id. */
export function ListBottomSheet<Id extends string>({ name, data }: ListBottomSheetProps<Id>): ReactNode {
  const route = useRoute<Id>();
  return (
    <Sheet name={name} className="p-4">
      {data.map(({ id, title, icon, subtitle }) => (
        <button
          key={id}
          type="button"
          onClick={() => route.close(id)}
          className="flex h-14 shrink-0 items-center gap-3 text-left active:bg-fill *:first:size-5 *:first:shrink-0"
        >
          {icon}
          <span className="min-w-0 grow">
            <span className="text-headline-medium block truncate text-ink">
              {shortened(title, LONGEST_TITLE, LONGEST_TITLE - 2)}
            </span>
            {subtitle && <span className="text-body-small block truncate">{subtitle}</span>}
          </span>
        </button>
      ))}
    </Sheet>
  );
}
