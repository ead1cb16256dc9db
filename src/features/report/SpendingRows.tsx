import { useCallback, type ComponentProps, type ReactNode } from "react";
import emptyPicture from "../../assets/images/empty/distribution_paid_empty.svg";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { ItemPaidByDay } from "./cards/ItemPaidByDay.tsx";
import type { PaidRow } from "./paidRows.ts";
import { openDetailSpending } from "./routes.ts";
import type { SpendingList } from "./SpendingList.ts";

interface Props extends Pick<ComponentProps<typeof PagedListView>, "head" | "onRefresh" | "lastWords"> {
  readonly list: SpendingList;
  readonly reportId: string;
  readonly emptyText: string;
}

/** Fills the page with a report's spendings, day by day. Each leads to all that is told of it. */
export function SpendingRows({ list, reportId, emptyText, ...view }: Props): ReactNode {
  const drawRow = useCallback(
    (row: PaidRow) => (
      <div className="px-4">
        <ItemPaidByDay {...row} onTap={() => void openDetailSpending({ spendingId: row.spending.id, reportId })} />
      </div>
    ),
    [reportId],
  );
  return (
    <PagedListView
      list={list}
      itemSize={56}
      empty={<NoDataWidget image={emptyPicture} text={emptyText} />}
      lastWords={<div className="h-8 pb-safe" />}
      {...view}
    >
      {drawRow}
    </PagedListView>
  );
}
