import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { StatusTagInHomeFeed } from "../../campaign/cards/StatusTagInHomeFeed.tsx";
import { isFinished, timeLeftText } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import type { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";

function CampaignCard({ campaign }: { campaign: DonateTarget }): ReactNode {
  const { id, name, photo, owner, endTime } = campaign;
  return (
    <button
      type="button"
      onClick={() => void openDonateTargetDetail({ donateTargetId: id })}
      className="relative block h-40 w-full overflow-hidden rounded-2xl text-left active:brightness-95"
    >
      <Picture photo={photo} width={358} height={160} className="size-full bg-fill" />
      {endTime && <StatusTagInHomeFeed text={timeLeftText(campaign)} />}
      <span className="absolute inset-x-0 bottom-0 flex flex-col gap-1 bg-shade px-4 pt-8 pb-3">
        <span className="text-display-small truncate text-white">{name}</span>
        <span className="flex items-center gap-2">
          <CircleUserAvatar photo={owner.profilePhoto} size={24} ringWidth={1.5} />
          <Name verified={owner.verified} className="text-12 text-primary-start">
            {owner.fullname}
          </Name>
        </span>
      </span>
    </button>
  );
}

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
      <CampaignCard campaign={campaign} />
      {!isFinished(campaign) && (
        <div className="mt-4">
          <MSwitchListTile
            title={t("companion.automatic-accept-companion")}
            value={campaign.autoConfirm}
            onChanged={change}
            inActiveColor="bg-primary/40"
          />
        </div>
      )}
    </div>
  );
}
