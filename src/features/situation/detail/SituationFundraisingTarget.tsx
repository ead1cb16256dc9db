import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { ItemDonateTargetSituationMap } from "../cards/ItemDonateTargetSituationMap.tsx";
import { useRunningCampaigns } from "../detailSituation.ts";
import type { KnownSituation } from "../situations.ts";
import { LoadedSituation } from "./LoadedSituation.tsx";

function Campaigns({ situation }: { situation: KnownSituation }): ReactNode {
  return (
    <ul className="flex min-h-0 grow flex-col gap-3 overflow-y-auto p-4 pb-safe">
      {useRunningCampaigns(situation).map((campaign) => (
        <li key={campaign.id}>
          <ItemDonateTargetSituationMap campaign={campaign} />
        </li>
      ))}
    </ul>
  );
}

/** All the campaigns that raise money for somebody in need. */
export default function SituationFundraisingTarget({ situationId }: { situationId: string }): ReactNode {
  return (
    <LoadedSituation id={situationId}>
      {(situation, missing) => (
        <>
          <MAppBar title={t("situation.calling_donation_target")} />
          {situation?.donateTargets ? <Campaigns situation={situation} /> : missing}
        </>
      )}
    </LoadedSituation>
  );
}
