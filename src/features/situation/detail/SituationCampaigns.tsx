import type { ReactNode } from "react";
import IconAll from "~icons/tabler/arrow-right";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ItemDonateTargetSituationMap } from "../cards/ItemDonateTargetSituationMap.tsx";
import { useRunningCampaigns } from "../detailSituation.ts";
import { openSituationFundraisingTarget } from "../routes.ts";
import type { KnownSituation } from "../situations.ts";

/** When there are more, a last tile leads to all of them. */
const MOST_SHOWN = 3;

/** The campaigns that raise money for somebody now; nothing when there are none. */
export function SituationCampaigns({ situation }: { situation: KnownSituation }): ReactNode {
  const campaigns = useRunningCampaigns(situation);
  if (campaigns.length === 0) return null;
  return (
    <section className="border-t-4 border-divider px-4 pb-6">
      <SectionHeading title={t("situation.fundraising-at")} count={campaigns.length} />
      <PushRow className="-mx-4 gap-3 px-4">
        {campaigns.slice(0, MOST_SHOWN).map((campaign) => (
          <div key={campaign.id} className="w-17/20 shrink-0">
            <ItemDonateTargetSituationMap campaign={campaign} />
          </div>
        ))}
        {campaigns.length > MOST_SHOWN && (
          <button
            type="button"
            onClick={() => void openSituationFundraisingTarget({ situationId: situation.id })}
            className="flex shrink-0 flex-col items-center justify-center gap-2 px-4 text-12 font-semibold text-ink"
          >
            <IconAll className="size-10 rounded-full bg-fill p-2.5 text-primary" />
            {t("donate-details.ses-all")}
          </button>
        )}
      </PushRow>
    </section>
  );
}
