import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { DonateTargetListItem } from "../campaign/cards/DonateTargetListItem.tsx";
import type { TopTargetType } from "../campaign/enumerations.ts";
import type { DonateTarget } from "../campaign/records.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { WholeRanking } from "./cards/WholeRanking.tsx";
import { topTargetProvider } from "./topTargets.ts";

const drawCampaign = (campaign: DonateTarget) => (
  <div className="px-4">
    <DonateTargetListItem data={campaign} onTap={({ id }) => void openDonateTargetDetail({ donateTargetId: id })} />
  </div>
);

/** The campaigns that stand out, or those that people gave to last. */
export default function TopDonatTargetScreen({ type }: { type: TopTargetType }): ReactNode {
  const isHighlight = type === "HIGHLIGHT";
  return (
    <WholeRanking
      title={t(isHighlight ? "donation.outstanding-donate-target" : "donation.recent-donate-target")}
      find={(keyword) => topTargetProvider({ type, keyword })}
      itemSize={136}
    >
      {drawCampaign}
    </WholeRanking>
  );
}
