import type { ReactNode } from "react";
import noAddressPicture from "../../assets/images/empty/empty_list_address.svg";
import { useOwnViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { NothingFound } from "../../widgets/pages/NoDataWidget.tsx";
import { situationMenuTitle } from "./enumerations.ts";
import type { SituationFilter } from "./SituationClient.ts";
import { SituationRows } from "./SituationRows.tsx";
import { SituationSearchField } from "./SituationSearchField.tsx";
import { situationsOf } from "./situationsOf.ts";

/** What a filter finds of the user's own reports. The name that it looks for can be changed here. */
export default function ListCreatedSituationByUserScreen({ filter }: { filter: SituationFilter }): ReactNode {
  const list = useOwnViewModel(() => situationsOf("OWNER", filter));
  return (
    <>
      <MAppBar title={t(situationMenuTitle.OWNER)} />
      <SituationSearchField list={list} />
      <SituationRows list={list} head={null} empty={<NothingFound image={noAddressPicture} />} />
    </>
  );
}
