import type { ReactElement, ReactNode } from "react";
import noCampaignPicture from "../../assets/images/empty/no_donate_target.svg";
import type { PagedList } from "../../core/state/PagedList.ts";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";

interface Props<Item> {
  readonly list: PagedList<Item, number>;
  readonly itemSize: number;
  readonly emptyText: string;
  /** Draws a campaign. */
  readonly children: (item: Item, index: number) => ReactElement;
}

/** Campaigns one below the other, as every list of accompanied or urgent ones shows them. */
export function CampaignRows<Item>({ list, itemSize, emptyText, children }: Props<Item>): ReactNode {
  return (
    <PagedListView
      list={list}
      itemSize={itemSize}
      lastWords={<div className="h-1 pb-safe" />}
      empty={<NoDataWidget image={noCampaignPicture} text={emptyText} />}
    >
      {children}
    </PagedListView>
  );
}
