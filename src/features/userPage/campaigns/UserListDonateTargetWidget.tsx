import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { ItemDonateTarget } from "../../campaign/cards/ItemDonateTarget.tsx";
import type { DonateTarget } from "../../campaign/records.ts";
import { openTargetManagement } from "../../campaign/routes.ts";
import { CampaignsHeading, type CampaignsHeadingProps } from "./CampaignsHeading.tsx";

const MARGINS = 32;
/** Of several campaigns, the next one peeks in. */
const SHARE_OF_SEVERAL = 0.95;

interface Props extends CampaignsHeadingProps {
  readonly isMyPage: boolean;
  readonly donateTargets: readonly DonateTarget[];
}

/** Somebody's campaigns side by side, which their owner can manage. */
export function UserListDonateTargetWidget({ isMyPage, donateTargets, ...heading }: Props): ReactNode {
  const room = useAppWidth() - MARGINS;
  const width = donateTargets.length > 1 ? room * SHARE_OF_SEVERAL : room;
  return (
    <section className="border-b-8 border-fill pb-6">
      <CampaignsHeading {...heading} />
      <PushRow inSight={2} className="gap-4 px-4">
        {donateTargets.map((campaign) => (
          <ItemDonateTarget
            key={campaign.id}
            width={width}
            height={(width * 840) / 1200}
            data={campaign}
            isOwner={isMyPage}
          />
        ))}
      </PushRow>
      {isMyPage && (
        <div className="mt-4 px-4">
          <SecondaryButton
            text={t("donation.target-management")}
            onPressed={() => void openTargetManagement({ userId: heading.userId })}
          />
        </div>
      )}
    </section>
  );
}
