import { useState, type ReactNode } from "react";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import type { RescueStatus } from "../enumerations.ts";
import { openSearchListRescueDonateTarget } from "../routes.ts";
import { BodyListRescue } from "./BodyListRescue.tsx";
import { RescueList } from "./RescueList.ts";

/** Where those who may do so decide which campaigns are urgent. */
export default function ListRescueDonateTargetScreen(): ReactNode {
  const [order, setOrder] = useState<RescueStatus>("NEWEST");
  const list = useOwnViewModel(() => new RescueList(order));
  return (
    <>
      <MAppBar
        title={t("rescue.list-rescue")}
        enableSearch
        onSearchTap={() => void openSearchListRescueDonateTarget({ order })}
      />
      <BodyListRescue list={list} order={order} onOrder={setOrder} />
    </>
  );
}
