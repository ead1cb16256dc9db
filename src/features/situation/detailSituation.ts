import { LoadedForPage } from "../../core/state/Loaded.ts";
import { useRecords } from "../../core/state/Records.ts";
import { providerFamily } from "../../core/state/ViewModel.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { hasTimeLeft } from "../campaign/progress.ts";
import type { DonateTarget, DonateTargetNullable } from "../campaign/records.ts";
import { isSituationGone } from "./gone.ts";
import { SituationClient } from "./SituationClient.ts";
import { removeSituation } from "./SituationList.ts";
import { situations, type KnownSituation } from "./situations.ts";
import type { WholeSituation } from "./WholeSituation.ts";

export type HelpingCampaign = DonateTarget | DonateTargetNullable;

/** Reads a situation for everything that shows it. What the server no longer has leaves everything that shows it. */
export async function loadSituation(id: string): Promise<WholeSituation> {
  try {
    const situation = await SituationClient.getDetailSituation(id);
    situations.keepWhole(situation);
    campaigns.keepNamed(situation.donateTargets);
    return situation;
  } catch (failure) {
    if (isSituationGone(failure)) removeSituation(id);
    throw failure;
  }
}

/** One situation. It starts as any list has brought it; draw `useRecord(situations, value)`. */
export const detailSituation = providerFamily(
  (id: string) => new LoadedForPage<KnownSituation>(() => loadSituation(id), situations.get(id)),
);

const NONE: readonly DonateTargetNullable[] = [];

/** The newest version of the campaigns that help somebody and whose time isn't over. */
export function useRunningCampaigns({ donateTargets }: KnownSituation): readonly HelpingCampaign[] {
  return useRecords<DonateTarget, DonateTargetNullable>(campaigns, donateTargets ?? NONE).filter(hasTimeLeft);
}
