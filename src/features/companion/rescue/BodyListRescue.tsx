import type { ReactNode } from "react";
import noCampaignPicture from "../../../assets/images/no_donate_target.svg";
import { rescueStatusText, type RescueStatus } from "../../../core/enumerations/campaigns.ts";
import { t } from "../../../core/texts.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { SelectionBox } from "../../../widgets/sheets/SelectionBox.tsx";
import type { DonateTargetNullable } from "../../campaign/records.ts";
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
  readonly order: RescueStatus;
  readonly onOrder: (order: RescueStatus) => void;
}

/** The campaigns that may be urgent, in an order that the user can change. */
export function BodyListRescue({ list, order, onOrder }: Props): ReactNode {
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
      <PagedListView
        list={list}
        itemSize={210}
        lastWords={<div className="h-1 pb-safe" />}
        empty={
          <div className="pt-12">
            <NoDataWidget image={noCampaignPicture} text={t("post.dont-have-any-target")} />
          </div>
        }
      >
        {drawCampaign}
      </PagedListView>
    </>
  );
}
