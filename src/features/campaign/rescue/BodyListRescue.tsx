import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SelectionBox } from "../../../widgets/sheets/SelectionBox.tsx";
import { CampaignRows } from "../CampaignRows.tsx";
import { rescueStatusText, type RescueStatus } from "../enumerations.ts";
import type { DonateTargetNullable } from "../records.ts";
import { chooseOrder } from "./chooseOrder.tsx";
import { ItemRescue } from "./ItemRescue.tsx";
import type { RescueList } from "./RescueList.ts";

const drawCampaign = (campaign: DonateTargetNullable) => (
  <div className="px-4 pb-3">
    <ItemRescue campaign={campaign} />
  </div>
);

interface Props {
  readonly list: RescueList;
  /** Only some of them are looked for. */
  readonly isSearch?: boolean;
  readonly order: RescueStatus;
  readonly onOrder: (order: RescueStatus) => void;
}

/** The campaigns that may be urgent, in an order that the user can change. */
export function BodyListRescue({ list, isSearch = false, order, onOrder }: Props): ReactNode {
  const change = async () => {
    const chosen = await chooseOrder(order);
    if (!chosen) return;
    onOrder(chosen);
    list.sort(chosen);
  };
  return (
    <>
      <div className="flex shrink-0 px-4 py-3">
        <SelectionBox text={t(rescueStatusText[order])} onTap={() => void change()} />
      </div>
      <CampaignRows
        list={list}
        itemSize={210}
        emptyText={t(isSearch ? "search.no-result-found" : "post.dont-have-any-target")}
      >
        {drawCampaign}
      </CampaignRows>
    </>
  );
}
