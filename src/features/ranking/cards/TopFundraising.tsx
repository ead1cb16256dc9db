import type { ReactNode } from "react";
import IconOrganization from "~icons/tabler/building-community";
import IconIndividual from "~icons/tabler/user-heart";
import type { AccountType } from "../../../core/enumerations.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { openTopFundraisingList } from "../routes.ts";
import { topFundraisersInHome, topFundraisingTitle } from "../topFundraisers.ts";
import { ItemFundraising } from "./ItemFundraising.tsx";
import { RankingStrip } from "./RankingStrip.tsx";

/** Who raises the most, as a strip of the home screen. Takes no room while there is nobody. */
export function TopFundraising({ type }: { type: AccountType }): ReactNode {
  const fundraisers = useViewState(useViewModel(topFundraisersInHome[type]), ({ items }) => items);
  if (!fundraisers?.length) return null;
  return (
    <RankingStrip
      icon={type === "ORG" ? <IconOrganization /> : <IconIndividual />}
      title={t(topFundraisingTitle[type])}
      onSeeAll={() => void openTopFundraisingList({ type })}
    >
      {fundraisers.map((fundraiser) => (
        <ItemFundraising key={fundraiser.id} fundraiser={fundraiser} />
      ))}
    </RankingStrip>
  );
}
