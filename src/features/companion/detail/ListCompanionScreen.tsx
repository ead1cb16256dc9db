import { useCallback, useEffect, type ReactNode } from "react";
import { rankAt } from "../../../core/enumerations.ts";
import { PagedList } from "../../../core/state/PagedList.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { ButtonWidget } from "../../../widgets/buttons/ButtonWidget.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { accompany, mayAccompany } from "../accompany.ts";
import { InfoSupportedWidget } from "../cards/InfoSupportedWidget.tsx";
import { CompanionClient } from "../CompanionClient.ts";
import type { CompanionModel } from "../records.ts";
import { CampaignSummary } from "./CampaignSummary.tsx";

/** Everybody who collects for a campaign, whoever brought most in first. */
export default function ListCompanionScreen({ donateTargetId }: { donateTargetId: string }): ReactNode {
  const model = useOwnViewModel(() => loadedObject("donateTarget", donateTargetId));
  const list = useOwnViewModel(() => new PagedList(CompanionClient.pagesOfCompanions(donateTargetId)));
  const { value, hasArrived, failure, loading } = useViewState(model, (state) => state);
  const total = useViewState(list, (state) => state.total);
  const campaign = useRecord(campaigns, value);
  const isOwner = useIsMe(campaign?.owner.id);
  useEffect(() => {
    void model.load();
    // Its rows, if they are drawn already, have asked for it.
    if (!list.state.loading) void list.reload();
  }, [model, list]);
  useEffect(
    () =>
      donateTargetChange.sub(({ donateTargetId: id, part }) => {
        if (id === donateTargetId && part === "companions") void list.renew();
      }),
    [donateTargetId, list],
  );

  const drawCompanion = useCallback(
    (companion: CompanionModel, index: number) => (
      <div className="px-4 pb-4 empty:hidden">
        <InfoSupportedWidget companion={companion} donateTargetId={donateTargetId} rank={rankAt(index)} />
      </div>
    ),
    [donateTargetId],
  );
  const collect = async () => {
    await accompany(donateTargetId);
    await Promise.all([model.load(), list.renew()]);
  };

  const error = value && !campaign ? "NOT_FOUND" : loading ? undefined : errorScreenType(failure);
  return (
    <>
      <MAppBar title={t("companion.list-donate-companion")} centerTitle />
      {hasArrived && campaign && !isOwner && mayAccompany(campaign) && (
        <ButtonWidget text={t("donate-details.companion")} onPressed={() => void collect()} />
      )}
      {campaign ? (
        <PagedListView
          list={list}
          itemSize={80}
          onRefresh={() => model.load()}
          empty={null}
          lastWords={<div className="pb-safe" />}
          head={
            <div className="px-4 pt-4.5">
              <CampaignSummary campaign={campaign} />
              <SectionHeading title={t("companion.list-account-companion")} count={total} />
            </div>
          }
        >
          {drawCompanion}
        </PagedListView>
      ) : error ? (
        <ErrorContent type={error} onReload={() => void model.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </>
  );
}
