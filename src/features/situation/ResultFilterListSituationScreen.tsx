import type { ReactNode } from "react";
import { useOwnViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { NothingFound } from "../../widgets/pages/NoDataWidget.tsx";
import type { SituationFilter } from "./SituationClient.ts";
import { SituationRows } from "./SituationRows.tsx";
import { situationsOf } from "./situationsOf.ts";

/** The situations that a filter finds. */
export default function ResultFilterListSituationScreen({ filter }: { filter: SituationFilter }): ReactNode {
  const list = useOwnViewModel(() => situationsOf("ALL", filter));
  return (
    <>
      <MAppBar title={t("user-page.statement.result")} />
      <SituationRows list={list} empty={<NothingFound />} />
    </>
  );
}
