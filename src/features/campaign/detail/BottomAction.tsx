import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { openCreateDistributionReport } from "../../report/routes.ts";
import { isOnGoing } from "../progress.ts";
import { toggleUrgent, useMayManageUrgent } from "../switches.ts";
import { ButtonCompanionDonate } from "./ButtonCompanionDonate.tsx";
import type { PartProps } from "./parts.ts";

interface Props extends PartProps {
  readonly rescueMode: boolean;
  readonly onRefresh: () => void;
}

function useAction({ campaign, isOwner, isWhole, rescueMode, onRefresh }: Props): ReactNode {
  const mayManageUrgent = useMayManageUrgent();
  if (rescueMode) {
    return (
      isWhole &&
      mayManageUrgent && (
        <MSwitchListTile
          type="SwitchLeft"
          title={t("rescue.menu-rescue", 1)}
          value={campaign.urgent ?? false}
          onChanged={(isUrgent) => void toggleUrgent(campaign.id, isUrgent)}
        />
      )
    );
  }
  if (!isOwner) {
    return isOnGoing(campaign) && <ButtonCompanionDonate campaign={campaign} isWhole={isWhole} onRefresh={onRefresh} />;
  }
  return (
    isWhole &&
    !campaign.distributionReportId && (
      <PrimaryButton
        text={t("donate-details.make-donation-distribute-report")}
        padding="px-4 py-3.5"
        onPressed={() => void openCreateDistributionReport({ donateTargetId: campaign.id })}
      />
    )
  );
}

/** The one thing to do with a campaign, under its page: give, tell how the money was spent, or mark it as urgent. */
export function BottomAction(props: Props): ReactNode {
  const action = useAction(props);
  if (!action) return null;
  return (
    <footer className="relative order-last shrink-0 bg-white pb-safe shadow-top">
      <div className="px-4 py-3">{action}</div>
    </footer>
  );
}
