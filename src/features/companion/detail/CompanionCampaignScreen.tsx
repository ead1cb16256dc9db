import type { ReactNode } from "react";
import IconEdit from "~icons/tabler/edit";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { ButtonWidget } from "../../../widgets/buttons/ButtonWidget.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { showMenuShare } from "../../../widgets/sheets/showMenuShare.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { TimeLeft } from "../../campaign/cards/TimeLeft.tsx";
import type { DonateTarget } from "../../campaign/records.ts";
import { openDonateCompanion } from "../../donation/routes.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { CampaignCard } from "../cards/CampaignCard.tsx";
import { typeCompanionValue } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";
import { openRegisterCompanion } from "../routes.ts";
import { CompanionCard } from "./CompanionCard.tsx";
import { CompanionFigures } from "./CompanionFigures.tsx";
import { companionViewModel } from "./CompanionViewModel.ts";

interface Shown {
  readonly campaign: DonateTarget;
  readonly companion: CompanionModel;
}

/** What the viewer can do for a companion: spread the word, or give through them. */
function useActions({ campaign, companion }: Shown) {
  const isCompanion = useIsMe(companion.user?.id);
  const isOwner = useIsMe(campaign.owner.id);
  const { link, status } = companion;
  const share = link ? () => void showMenuShare(link) : undefined;
  const donate = () =>
    void openDonateCompanion({ userId: campaign.owner.id, donateTargetId: campaign.id, companionId: companion.id });

  if (status !== typeCompanionValue.ACCOMPANYING) return {};
  if (!isCompanion && !isOwner) return { icon: share, button: { text: t("companion.donate"), onPressed: donate } };
  return { button: share && { text: t("companion.share"), onPressed: share } };
}

function Content({ onRefresh, ...shown }: Shown & { onRefresh: () => Promise<void> }): ReactNode {
  const { icon, button } = useActions(shown);
  return (
    <>
      {button && <ButtonWidget {...button} />}
      <RefreshArea onRefresh={onRefresh} className="grow">
        <div className="px-4 pt-2 pb-6">
          <CompanionCard companion={shown.companion} onShare={icon} />
          <div className="mt-6">
            <CompanionFigures companion={shown.companion} />
          </div>
          <section>
            <SectionHeading title={t("companion.the-campaign-is-accompanying")} />
            <CampaignCard
              campaign={shown.campaign}
              time={<TimeLeft campaign={shown.campaign} look="label" orNoLimit />}
            />
          </section>
        </div>
      </RefreshArea>
    </>
  );
}

interface Props {
  readonly donateTargetId: string;
  readonly companionId: string;
}

/** Who collects for a campaign, how far they have come, and how to help them. */
export default function CompanionCampaignScreen({ donateTargetId, companionId }: Props): ReactNode {
  const model = useViewModel(companionViewModel({ donateTargetId, companionId }));
  const { value, hasArrived, failure: noCampaign } = useViewState(model.campaign, (state) => state);
  const { value: companion, failure: noCompanion } = useViewState(model.companion, (state) => state);
  const campaign = useRecord(campaigns, value);
  const isCompanion = useIsMe(companion?.user?.id);

  const refresh = async () => {
    await model.load();
    const failed = model.campaign.state.failure ?? model.companion.state.failure;
    if (failed !== undefined) showFailure(failed, t("base.fail_to_load"));
  };
  const edit = async () => {
    await openRegisterCompanion({ donateTargetId, companionId });
    await refresh();
  };

  const isShown = hasArrived && campaign && companion;
  const isGone = companion === null || (hasArrived && !campaign);
  const error = isGone ? "NOT_FOUND" : errorScreenType(noCampaign, noCompanion);
  return (
    <>
      <MAppBar
        title={t("companion.companion-campaign")}
        centerTitle
        actions={
          isShown &&
          isCompanion && (
            <button
              type="button"
              aria-label={t("companion.edit-register-companion")}
              onClick={() => void edit()}
              className="px-4 py-2.5 text-ink"
            >
              <IconEdit className="size-5" />
            </button>
          )
        }
      />
      {isShown ? (
        <Content campaign={campaign} companion={companion} onRefresh={refresh} />
      ) : error ? (
        <ErrorContent type={error} onReload={() => void model.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </>
  );
}
