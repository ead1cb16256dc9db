import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { openListDonateTarget } from "../../campaign/routes.ts";

export interface CampaignsHeadingProps {
  readonly userId: string;
  /** Leads to all campaigns of theirs, those that no longer run included. */
  readonly showViewAll: boolean;
  /** How many there are, where that is told. */
  readonly count?: number | undefined;
}

/** Stands above somebody's campaigns on their page. */
export function CampaignsHeading({ userId, showViewAll, count }: CampaignsHeadingProps): ReactNode {
  return (
    <div className="px-4">
      <SectionHeading
        title={t("donation.list-target")}
        count={count}
        link={showViewAll ? t("donation.view-all") : undefined}
        onTap={() => void openListDonateTarget({ userId })}
      />
    </div>
  );
}
