import type { ReactNode } from "react";
import { useRoute } from "../../core/navigator.ts";
import { shortened } from "../../core/formats/shortened.ts";
import { Sheet } from "./Sheet.tsx";
import { SheetRow } from "./SheetRow.tsx";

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
        <SheetRow
          key={id}
          icon={icon}
          title={shortened(title, LONGEST_TITLE, LONGEST_TITLE - 2)}
          subtitle={subtitle}
          onTap={() => route.close(id)}
        />
      ))}
    </Sheet>
  );
}
