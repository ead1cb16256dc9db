import type { ReactNode } from "react";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import { HeardClose } from "./HeardClose.tsx";
import { Sheet } from "./Sheet.tsx";
import { SheetHead } from "./SheetHead.tsx";
import { SheetRow } from "./SheetRow.tsx";

export interface SheetChoice<Id extends string = string> {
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
  readonly data: readonly SheetChoice<Id>[];
  /** Tells that more is to be chosen. */
  readonly showArrow?: boolean;
}

function ListBottomSheet<Id extends string>({ title, name, data, showArrow }: Props<Id>): ReactNode {
  const route = useRoute<Id>();
  return (
    <Sheet name={title ?? name ?? ""} className="p-4">
      {title !== undefined && <SheetHead title={title} />}
      {data.map(({ id, ...row }) => (
        <SheetRow key={id} {...row} showArrow={showArrow} onTap={() => route.close(id)} />
      ))}
      <HeardClose />
    </Sheet>
  );
}

/** Lets the user choose what to do, or one of a few things. Gives the row's id, or nothing when the sheet is left. */
export function chooseFromSheet<Id extends string>(props: Props<Id>): Promise<Id | undefined> {
  return navigator.open<Id>(<ListBottomSheet {...props} />, { kind: "sheet" }).result;
}
