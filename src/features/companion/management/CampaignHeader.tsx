import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { TimeLeft } from "../../campaign/cards/TimeLeft.tsx";
import { needsNobody } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { CampaignCard } from "../cards/CampaignCard.tsx";
import type { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";

interface Props {
  readonly campaign: DonateTarget;
  readonly model: CompanionManagementViewModel;
}

/** Whose companions these are, and whether everybody is accepted who wants to be one. */
export function CampaignHeader({ campaign, model }: Props): ReactNode {
  /** Off needs no question: nobody is turned away by it. */
  const change = async (isOn: boolean) => {
    const isWanted =
      !isOn ||
      (await ask({
        title: t("companion.title-active-automatic-accept-companion"),
        message: t("companion.message-active-automatic-accept-companion"),
        okText: t("base.agree"),
        cancelText: t("base.cancel"),
      }));
    if (isWanted) await model.toggleAutomatic();
  };
  return (
    <div className="px-4 pt-2 pb-4">
      <button
        type="button"
        onClick={() => void openDonateTargetDetail({ donateTargetId: campaign.id })}
        className="block w-full text-left active:brightness-95"
      >
        <CampaignCard campaign={campaign} time={campaign.endTime && <TimeLeft campaign={campaign} look="label" />} />
      </button>
      {!needsNobody(campaign) && (
        <div className="mt-4">
          <MSwitchListTile
            title={t("companion.automatic-accept-companion")}
            value={campaign.autoConfirm ?? false}
            onChanged={change}
            inActiveColor="bg-primary/40"
          />
        </div>
      )}
    </div>
  );
}
