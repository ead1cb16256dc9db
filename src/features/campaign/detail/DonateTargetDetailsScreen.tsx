import { useDeferredValue, useEffect, useEffectEvent, useState, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { withinTime } from "../../../core/timing/withinTime.ts";
import { BackButton } from "../../../widgets/bars/BackButton.tsx";
import { OverlayGround } from "../../../widgets/bars/OverlayAppBar.tsx";
import { showSharePopUp } from "../../../widgets/dialogs/showSharePopUp.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadedSection, MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../../widgets/pages/refreshPage.ts";
import { useBlocked } from "../../profile/follows.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { campaigns } from "../campaigns.ts";
import { HeaderPart } from "../cards/HeaderPart.tsx";
import { donateTargetProvider, type DonateTargetViewModel } from "../DonateTargetViewModel.ts";
import { BannerPart } from "./BannerPart.tsx";
import { BottomAction } from "./BottomAction.tsx";
import { CharityJourneyPart } from "./CharityJourneyPart.tsx";
import { DetailToolbar } from "./DetailToolbar.tsx";
import { FundraiserCompanionWidget } from "./FundraiserCompanionWidget.tsx";
import { ImagePart } from "./ImagePart.tsx";
import type { PartProps } from "./parts.ts";
import { PaymentDistributeReport } from "./PaymentDistributeReport.tsx";
import { PostReferenceDonateTarget } from "./PostReferenceDonateTarget.tsx";
import { SituationsPart } from "./SituationsPart.tsx";
import { StoryPart } from "./StoryPart.tsx";
import { TitlePart } from "./TitlePart.tsx";

/** So many milliseconds the sections wait for the slowest of them. */
const LONGEST_WAIT = 3000;

interface SectionsProps extends PartProps {
  readonly model: DonateTargetViewModel;
}

/** What happened with a campaign, and for whom. */
function Sections({ model, ...part }: SectionsProps): ReactNode {
  const { loading, failure } = useViewState(model.campaign, (state) => state);
  const onRetry = () => void model.retry();
  // All of them at once would keep a slow phone from answering; these lie below the screen.
  const drawsRest = useDeferredValue(true, false);
  return (
    <>
      <div className="px-4">
        <SituationsPart {...part} />
        <LoadedSection
          of={model.companions}
          title={t("companion.fundraiser-companion")}
          isEmpty={({ list }) => list.length === 0}
          onRetry={onRetry}
        >
          {(companions) => <FundraiserCompanionWidget companions={companions} {...part} />}
        </LoadedSection>
        {part.isWhole || part.campaign.description ? (
          <StoryPart {...part} />
        ) : (
          <MissingSection title={t("donate-details.story")} loading={loading} failure={failure} onRetry={onRetry} />
        )}
        {drawsRest && (
          <>
            <LoadedSection
              of={model.journeys}
              title={t("charity-journey.charity-journey")}
              isEmpty={({ list }) => list.length === 0 && !part.isOwner}
              onRetry={onRetry}
            >
              {(journeys) => <CharityJourneyPart journeys={journeys} {...part} />}
            </LoadedSection>
            <ImagePart {...part} />
            <LoadedSection
              of={model.spendings}
              title={t("distribution-report.donation-distribute-report")}
              isEmpty={(spendings) => !spendings || (spendings.length === 0 && !part.isOwner)}
              onRetry={onRetry}
            >
              {(spendings) => spendings && <PaymentDistributeReport spendings={spendings} {...part} />}
            </LoadedSection>
          </>
        )}
      </div>
      <hr className="mt-6 border-t-4 border-divider" />
      {drawsRest && <PostReferenceDonateTarget posts={model.posts} onRetry={onRetry} {...part} />}
      <div className="h-20 shrink-0" />
    </>
  );
}

interface Props {
  readonly donateTargetId: string;
  /** The campaign was just created: asks its owner to share it. */
  readonly popUp?: boolean;
  /** Opened to decide whether it is urgent. */
  readonly rescueMode?: boolean;
}

/** A campaign's page: who raises money for what, how far it has come, and what happened since. */
export default function DonateTargetDetailsScreen({
  donateTargetId,
  popUp = false,
  rescueMode = false,
}: Props): ReactNode {
  const model = useViewModel(donateTargetProvider(donateTargetId));
  const { value, hasArrived, failure } = useViewState(model.campaign, (state) => state);
  const campaign = useRecord(campaigns, value);
  const isBlocked = useBlocked(campaign?.owner.id);
  /**
   * Each section has answered, well or badly, or keeps the others waiting for too long. Shown one by one they would push
   * each other away from under the eyes. What was read before shows at once.
   */
  const [isReady, setReady] = useState(model.wasRead);

  useEffect(() => {
    // The same campaign may lie open beneath, where somebody has read on.
    void model.posts.renew();
    const show = () => setReady(true);
    void withinTime(model.loadSections(), LONGEST_WAIT).then(show, show);
  }, [model]);

  const permalink = campaign?.permalink;
  const askToShare = useEffectEvent((url: string) =>
    showSharePopUp({ title: t("notification.share-target"), text: t("notification.share-target-content"), url }),
  );
  useEffect(() => {
    if (popUp && permalink) askToShare(permalink);
  }, [popUp, permalink]);

  const isOwner = useIsMe(campaign?.owner.id);
  const part = campaign && { campaign, isWhole: hasArrived, isOwner };
  const onRefresh = () => void model.renew();
  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={campaign !== undefined}
      // Who blocks the owner on the page above comes back to what the server no longer shows them.
      isGone={isBlocked || (value !== undefined && campaign === undefined)}
      onReload={onRefresh}
      onBackOnline={() => void model.retry()}
      backToHome
    >
      {/* The keyboard comes first to what lies over the page. */}
      <div className="absolute top-[calc(env(safe-area-inset-top)+10px)] left-4 z-1 grid size-8 place-items-center rounded-lg bg-ink/50 text-white">
        <BackButton />
      </div>
      {part && <BottomAction {...part} rescueMode={rescueMode} onRefresh={onRefresh} />}
      <RefreshArea
        onRefresh={() => refreshPage(() => model.load(), model.campaign)}
        className="isolate grow [--ring-inset:env(safe-area-inset-top)]"
        isPage
      >
        {part ? (
          <>
            <OverlayGround />
            <DetailToolbar {...part} onRefresh={onRefresh} />
            <BannerPart campaign={part.campaign} />
            <div className="px-4 pt-4.5">
              <HeaderPart campaign={part.campaign} />
              <TitlePart {...part} />
            </div>
            {isReady ? <Sections {...part} model={model} /> : <LoadingIndicator />}
          </>
        ) : (
          <>
            <div className="aspect-10/7 bg-fill" />
            <LoadingIndicator />
          </>
        )}
      </RefreshArea>
    </ErrorScreenContainer>
  );
}
