import { useState, type ReactNode } from "react";
import { matchesSearch } from "../../core/formats/search.ts";
import { useRecord, useRecords } from "../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { SearchField } from "../../widgets/fields/SearchField.tsx";
import { NoDataWidget, NothingFound } from "../../widgets/pages/NoDataWidget.tsx";
import { campaigns } from "../campaign/campaigns.ts";
import { donateTargetProvider } from "../campaign/DonateTargetViewModel.ts";
import { ListSituationWidget } from "./cards/ListSituationWidget.tsx";
import type { Situation } from "./records.ts";
import { openDetailSituation } from "./routes.ts";
import { situations as allSituations } from "./situations.ts";

interface Helped {
  readonly situations: readonly Situation[];
}

/** Everybody whom a campaign helps, as its page has brought them, or whom something else names. */
export default function ListSituationDonateTargetScreen(props: { donateTargetId: string } | Helped): ReactNode {
  return "situations" in props ? <People {...props} /> : <HelpedByCampaign {...props} />;
}

function HelpedByCampaign({ donateTargetId }: { donateTargetId: string }): ReactNode {
  const { campaign } = useViewModel(donateTargetProvider(donateTargetId));
  const newest = useRecord(
    campaigns,
    useViewState(campaign, ({ value }) => value),
  );
  return <People situations={newest?.circumstances ?? []} />;
}

function People({ situations }: Helped): ReactNode {
  const [keyword, setKeyword] = useState("");
  const newest = useRecords(allSituations, situations);
  // The rows show only their names.
  const isFound = ({ title, humanityName }: Situation) =>
    matchesSearch(title, keyword) || matchesSearch(humanityName, keyword);
  return (
    <>
      <MAppBar title={t("situation.selected-situations-by-donate-target")} />
      <div className="shrink-0 px-4 py-3">
        <SearchField
          keyword={keyword}
          onChangeKeyword={(typed = "") => setKeyword(typed)}
          hintText={t("situation.hint-tf-search-situation")}
          maxLength={100}
        />
      </div>
      <div className="min-h-0 grow overflow-y-auto px-4 pb-safe">
        <ListSituationWidget
          situations={newest.filter(isFound)}
          onTap={({ id }) => void openDetailSituation({ situationId: id })}
          empty={keyword.trim() ? <NothingFound /> : <NoDataWidget />}
        />
      </div>
    </>
  );
}
