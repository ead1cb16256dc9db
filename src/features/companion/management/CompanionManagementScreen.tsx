import { useEffect, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { useLeaveDeleted } from "../../../widgets/pages/useLeaveDeleted.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { askForReason, type Farewell } from "./askForReason.tsx";
import { CampaignHeader } from "./CampaignHeader.tsx";
import { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";
import { ManagedCompanions } from "./ManagedCompanions.tsx";

interface Props {
  readonly donateTargetId: string;
  /** Whom its owner was writing to when they had to sign in again. */
  readonly farewell?: Farewell;
}

/** Where a campaign's owner decides who accompanies it. */
export default function CompanionManagementScreen({ donateTargetId, farewell }: Props): ReactNode {
  const model = useOwnViewModel(() => new CompanionManagementViewModel(donateTargetId));
  const { value, hasArrived, failure } = useViewState(model.campaign, (state) => state);
  const { value: counts, failure: noCounts } = useViewState(model.counts, (state) => state);
  const campaign = useRecord(campaigns, value);
  useEffect(() => void model.load(), [model]);
  useEffect(() => {
    if (farewell) askForReason({ model, ...farewell });
  }, [model, farewell]);

  const refresh = async () => {
    const missing = await model.refresh();
    if (missing !== undefined) showFailure(missing, t("base.fail_to_load"));
  };

  const shown = hasArrived && campaign && counts && { campaign, counts, model };
  const error = shown ? undefined : errorScreenType(failure, noCounts);
  useLeaveDeleted(value !== undefined && campaign === undefined);
  return (
    <>
      <MAppBar title={t("companion.list-companion")} centerTitle />
      <RefreshArea onRefresh={shown ? refresh : undefined} className="grow">
        {shown ? (
          <>
            <CampaignHeader {...shown} />
            <ManagedCompanions {...shown} />
          </>
        ) : error ? (
          <ErrorContent type={error} onReload={() => void model.load()} />
        ) : (
          <LoadingIndicator />
        )}
      </RefreshArea>
    </>
  );
}
