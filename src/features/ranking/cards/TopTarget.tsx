import type { ReactNode } from "react";
import IconRecent from "~icons/tabler/clock-heart";
import IconOutstanding from "~icons/tabler/flame-filled";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { AwaitedCampaign, ItemHomeDonateTarget } from "../../campaign/cards/ItemHomeDonateTarget.tsx";
import type { TopTargetType } from "../../campaign/enumerations.ts";
import { openTopDonateTarget } from "../routes.ts";
import { topTargetsInHome } from "../topTargets.ts";
import { RankingStrip } from "./RankingStrip.tsx";

/** The first campaigns of a ranking, as a strip of the home screen. Takes no room when there are none. */
export function TopTarget({ type }: { type: TopTargetType }): ReactNode {
  const campaigns = useViewState(useViewModel(topTargetsInHome[type]), ({ items }) => items);
  const width = useAppWidth() * 0.75;
  if (campaigns?.length === 0) return null;
  const isHighlight = type === "HIGHLIGHT";
  const place = (key: string, card: ReactNode) => (
    <div key={key} className="shrink-0" style={{ width }}>
      {card}
    </div>
  );
  return (
    <RankingStrip
      icon={isHighlight ? <IconOutstanding /> : <IconRecent />}
      title={t(isHighlight ? "donation.donate-target-outstanding" : "donation.donate-target-recent")}
      onSeeAll={() => void openTopDonateTarget({ type })}
    >
      {campaigns?.map((campaign) => place(campaign.id, <ItemHomeDonateTarget data={campaign} />)) ??
        ["first", "second"].map((key) => place(key, <AwaitedCampaign />))}
    </RankingStrip>
  );
}
