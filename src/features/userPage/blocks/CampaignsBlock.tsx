import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MissingSection } from "../../../widgets/pages/LoadedSection.tsx";
import { UserListDonateTargetWidget } from "../campaigns/UserListDonateTargetWidget.tsx";
import { UserNoDonateTargetWidget } from "../campaigns/UserNoDonateTargetWidget.tsx";
import type { BlockProps } from "./blocks.ts";

const MOST_SHOWN = 7;

/** The campaigns of somebody who takes donations: all of one's own, of others those that run. */
export function CampaignsBlock({ model, profile, isMyPage }: BlockProps): ReactNode {
  const list = isMyPage ? model.allCampaigns : model.runningCampaigns;
  const { items, loading, failure, total } = useViewState(list, (state) => state);
  const hasAny = useViewState(model.allCampaigns, (state) => (state.items?.length ?? 0) > 0);
  if (!profile.enableDonate) return null;
  if (!items) {
    return (
      <MissingSection
        title={t("donation.list-target")}
        className="px-4"
        loading={loading !== undefined}
        failure={failure}
        onRetry={() => void model.loadCampaigns()}
      />
    );
  }
  const shared = { isMyPage, userId: profile.id, showViewAll: !isMyPage && hasAny };
  if (items.length === 0) return <UserNoDonateTargetWidget {...shared} />;
  return (
    <UserListDonateTargetWidget
      {...shared}
      donateTargets={items.slice(0, MOST_SHOWN)}
      count={isMyPage ? total : undefined}
    />
  );
}
