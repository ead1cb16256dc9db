import { useMemo, type ReactNode } from "react";
import noCampaignPicture from "../../../assets/images/empty/no_donate_target.svg";
import { matchesSearch } from "../../../core/formats/search.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import type { Provider } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { campaigns as newest } from "../campaigns.ts";
import type { DonateTarget } from "../records.ts";
import { openEditDonateTarget } from "../routes.ts";
import { ManagedCampaign } from "./ManagedCampaign.tsx";

interface Props {
  readonly campaigns: Provider<PagedList<DonateTarget>>;
  /** Only those whose name holds it. Further pages are loaded until they fill the screen. */
  readonly keyword: string;
}

/** Finds campaigns by the name that they have by now. */
const calledLike = (keyword: string) => (sent: DonateTarget) =>
  matchesSearch((newest.latest(sent) ?? sent).name, keyword);

/** One's own campaigns of a status. */
export function DonateTargetTabSortByStatus({ campaigns, keyword }: Props): ReactNode {
  const list = useFreshList(campaigns);
  const isFound = useMemo(() => calledLike(keyword), [keyword]);
  const edit = async (donateTargetId: string) => {
    await openEditDonateTarget({ donateTargetId });
    await list.renew();
  };
  const empty = keyword ? (
    <NothingFound />
  ) : (
    <NoDataWidget image={noCampaignPicture} text={t("donation.no-donate-target")} />
  );
  return (
    <PagedListView
      list={list}
      filter={keyword ? isFound : undefined}
      itemSize={209}
      empty={<div className="pt-12">{empty}</div>}
      lastWords={<div className="h-4 pb-safe" />}
    >
      {(campaign) => (
        <div className="px-4 pt-4">
          <ManagedCampaign data={campaign} onEdit={() => void edit(campaign.id)} />
        </div>
      )}
    </PagedListView>
  );
}
