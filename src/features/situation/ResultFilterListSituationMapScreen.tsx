import type { ReactNode } from "react";
import noSituationPicture from "../../assets/images/empty/empty_list_situation.svg";
import { useOwnViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { openDetailSituationMap } from "../map/routes.ts";
import { ItemSituationBottomSheet } from "./cards/ItemSituationBottomSheet.tsx";
import type { Situation } from "./records.ts";
import type { SituationFilter } from "./SituationClient.ts";
import { situationsOf } from "./situationsOf.ts";

const drawSituation = (situation: Situation) => (
  <button
    type="button"
    onClick={() => void openDetailSituationMap({ id: situation.id })}
    className="block w-full border-b border-divider px-4 py-3 active:bg-fill"
  >
    <ItemSituationBottomSheet data={situation} />
  </button>
);

/** The situations that a filter finds, each leading to its own map. */
export default function ResultFilterListSituationMapScreen({ filter }: { filter: SituationFilter }): ReactNode {
  const list = useOwnViewModel(() => situationsOf("ALL", filter));
  return (
    <>
      <MAppBar title={t("user-page.statement.result")} />
      <PagedListView
        list={list}
        itemSize={65}
        empty={<NoDataWidget image={noSituationPicture} text={t("situation.empty-filter-list-situation")} />}
        lastWords={<div className="pb-safe" />}
      >
        {drawSituation}
      </PagedListView>
    </>
  );
}
