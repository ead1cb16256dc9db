import type { ReactNode } from "react";
import { navigator, useRoute } from "../../core/navigator.ts";
import { Sheet } from "../../widgets/sheets/Sheet.tsx";
import { SheetRow } from "../../widgets/sheets/SheetRow.tsx";

export interface ListReportBottomSheetItemData<Id extends string = string> {
  readonly id: Id;
  readonly title: string;
  readonly icon?: ReactNode;
  readonly subtitle?: string | undefined;
}

interface Props<Id extends string> {
  /** Stands above the rows. */
  readonly title?: string | undefined;
  /** What screen readers call a sheet without a title. */
  readonly name?: string;
  readonly data: readonly ListReportBottomSheetItemData<Id>[];
  readonly showArrow?: boolean;
}

function ListReportBottomSheet<Id extends string>({ title, name, data, showArrow }: Props<Id>): ReactNode {
  const route = useRoute<Id>();
  return (
    <Sheet name={title ?? name ?? ""} className="p-4">
      {title !== undefined && <h2 className="text-display-large mb-2 text-center text-16">{title}</h2>}
      {data.map(({ id, ...row }) => (
        <SheetRow key={id} {...row} showArrow={showArrow} onTap={() => route.close(id)} />
      ))}
    </Sheet>
  );
}

/** Lets the user choose what to do, or what is wrong with something. Gives the row's id. */
export function chooseFromSheet<Id extends string>(props: Props<Id>): Promise<Id | undefined> {
  return navigator.open<Id>(<ListReportBottomSheet {...props} />, { kind: "sheet" }).result;
}
