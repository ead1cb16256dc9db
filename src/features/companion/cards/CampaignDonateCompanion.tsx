import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import type { CampaignCompanionModel } from "../records.ts";
import { openListCampaignCompanion } from "../routes.ts";
import { ItemCampaignCompanion } from "./ItemCampaignCompanion.tsx";

interface Props {
  readonly userId: string;
  /** As many as their page has loaded. */
  readonly campaigns: readonly CampaignCompanionModel[];
}

/** The first campaigns that somebody accompanies, and the way to all of them. */
export function CampaignDonateCompanion({ userId, campaigns }: Props): ReactNode {
  return (
    <section className="px-4">
      <SectionHeading
        title={t("companion.campaign-donate")}
        count={campaigns.length}
        link={t("base.show-all")}
        onTap={() => void openListCampaignCompanion({ userId })}
      />
      <div className="flex flex-col gap-2">
        {campaigns.slice(0, 2).map((companion) => (
          <ItemCampaignCompanion key={companion.id} companion={companion} />
        ))}
      </div>
    </section>
  );
}
