import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { LoadedSection } from "../../../widgets/pages/LoadedSection.tsx";
import { CampaignDonateCompanion } from "../../companion/cards/CampaignDonateCompanion.tsx";
import type { BlockProps } from "./blocks.ts";

/** The campaigns of others that somebody collects for. Most people have none. */
export function AccompaniedBlock({ model, profile }: BlockProps): ReactNode {
  return (
    <LoadedSection
      className="px-4"
      of={model.accompanied}
      title={t("companion.campaign-donate")}
      isEmpty={(campaigns) => campaigns.length === 0}
      onRetry={() => void model.accompanied.load()}
    >
      {(campaigns) =>
        campaigns.length > 0 && (
          <div className="border-b-8 border-fill pb-6">
            <CampaignDonateCompanion userId={profile.id} campaigns={campaigns} />
          </div>
        )
      }
    </LoadedSection>
  );
}
