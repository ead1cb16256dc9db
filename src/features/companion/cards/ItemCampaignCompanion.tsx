import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { TimeLeft } from "../../campaign/cards/TimeLeft.tsx";
import { isStopped } from "../../campaign/progress.ts";
import type { CampaignCompanionModel } from "../records.ts";
import { openCompanionCampaign } from "../routes.ts";
import { AchievedAmount } from "./AchievedAmount.tsx";

interface Props {
  readonly companion: CampaignCompanionModel;
  /** Its page, which tells the newest amounts, was left. */
  readonly onClosed?: () => void;
}

/** A campaign that somebody accompanies, and how much came in through them. */
export function ItemCampaignCompanion({ companion, onClosed }: Props): ReactNode {
  const { id, donateTargetId, donateTargetName, ownerName, verified, photo, endTime } = companion;
  const campaign = { status: companion.donateTargetStatus, endTime };
  const open = async () => {
    if (!donateTargetId) return;
    await openCompanionCampaign({ companionId: id, donateTargetId });
    onClosed?.();
  };
  return (
    <button
      type="button"
      onClick={() => void open()}
      className="relative flex w-full gap-4 rounded-2xl bg-fill p-3 pr-4 text-left active:brightness-95"
    >
      <Picture photo={photo} width={96} height={96} className="size-24 shrink-0 rounded-lg" />
      <span className="flex min-w-0 grow flex-col">
        <span className="text-display-small line-clamp-2">{donateTargetName}</span>
        <span className="text-body-small mt-1 mb-auto flex gap-1 pb-2 whitespace-nowrap text-grey">
          {t("companion.companion-together")}
          <Name verified={verified} className="text-primary">
            {ownerName}
          </Name>
        </span>
        <AchievedAmount
          donateAmount={companion.donateAmount}
          targetAmount={companion.targetAmount}
          isOver={isStopped(campaign)}
        />
      </span>
      <TimeLeft campaign={campaign} look="stateFlag" orNoLimit />
    </button>
  );
}
