import { useCallback, useSyncExternalStore } from "react";
import { campaigns } from "../campaign/campaigns.ts";
import type { DistributionReportModel } from "./records.ts";

type About = Pick<DistributionReportModel, "name" | "donateTargetSimpleDto">;

/** What a report's campaign is called, also once its owner has called it something else. */
export function useCampaignName({ name, donateTargetSimpleDto: campaign }: About): string | null | undefined {
  const id = campaign?.id ?? "";
  const newest = useSyncExternalStore(
    useCallback((notify) => campaigns.watch(id, notify), [id]),
    () => campaigns.get(id)?.name,
  );
  return newest ?? campaign?.name ?? name;
}
