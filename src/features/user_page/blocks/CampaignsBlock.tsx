import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { useViewState } from "../../../core/ViewModel.ts";
import { MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import { RowInfoItem } from "../../../widgets/RowInfoItem.tsx";
import { openListDonateTarget } from "../../campaign/routes.ts";
import type { BlockProps } from "./blocks.ts";

/** The campaigns of somebody who takes donations: all of one's own, of others those that run. */
export function CampaignsBlock({ model, profile, isMyPage }: BlockProps): ReactNode {
  const { items, loading } = useViewState(isMyPage ? model.allCampaigns : model.runningCampaigns, (state) => state);
  if (!profile.enableDonate) return null;
  const title = t("donation.list-donate-target");
  if (!items) {
    return (
      <MissingSection
        title={title}
        className="px-4"
        loading={loading !== undefined}
        onRetry={() => void model.loadCampaigns()}
      />
    );
  }
  return (
    <div className="border-b-8 border-fill px-4 py-1">
      <RowInfoItem title={title} value="" showArrow onTap={() => void openListDonateTarget({ userId: profile.id })} />
    </div>
  );
}
