import type { ReactNode } from "react";
import IconCampaigns from "~icons/tabler/heart-handshake";
import IconSituations from "~icons/tabler/home-heart";
import IconUrgent from "~icons/tabler/urgent";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { AroundButton } from "../AroundButton.tsx";
import { openCampaignAround, openSituationAround } from "../routes.ts";
import type { SituationMapViewModel } from "./SituationMapViewModel.ts";

/** How many there are around the user, or how many urgent campaigns. It leads to their list. */
export function AroundPill({ model }: { model: SituationMapViewModel }): ReactNode {
  const state = useViewState(model, (now) => now);
  const { typeMap, isSelectUrgent: isUrgent, countAround, myLocation: position, categoriesSelects } = state;
  if (countAround === 0 || (!position && !isUrgent)) return null;

  const isSituations = typeMap === "CIRCUMSTANCE";
  const key = isSituations ? "map.situation-around" : isUrgent ? "map.campaign-urgent" : "map.campaign-around";
  const Icon = isSituations ? IconSituations : isUrgent ? IconUrgent : IconCampaigns;
  const open = () => {
    if (isSituations && position) void openSituationAround({ categoryIds: categoriesSelects, position, id: "" });
    else void openCampaignAround({ categoryIds: categoriesSelects, position, isUrgent });
  };
  return (
    <AroundButton icon={<Icon className={isUrgent ? "text-required" : "text-primary"} />} onTap={open}>
      {formatNumber(countAround)} {t(key, countAround).toLowerCase()}
    </AroundButton>
  );
}
