import { BusinessException } from "../../core/server/failures.ts";
import { Loaded } from "../../core/state/Loaded.ts";
import { providerFamily } from "../../core/state/ViewModel.ts";
import { hasTimeLeft } from "../campaign/progress.ts";
import type { DonateTargetNullable } from "../campaign/records.ts";
import { SituationClient } from "./SituationClient.ts";
import { leaveLists } from "./SituationList.ts";
import { situations, type KnownSituation } from "./situations.ts";
import type { WholeSituation } from "./WholeSituation.ts";

/** Reads a situation for everything that shows it. What the server no longer has leaves every list. */
export async function loadSituation(id: string): Promise<WholeSituation> {
  try {
    const situation = await SituationClient.getDetailSituation(id);
    situations.keepWhole(situation);
    return situation;
  } catch (failure) {
    const isGone = failure instanceof BusinessException && failure.errorCode === "invalid-circumstance-id";
    if (isGone) leaveLists(id);
    throw failure;
  }
}

/** One situation. It starts as any list has brought it; draw `useRecord(situations, value)`. */
export const detailSituation = providerFamily(
  (id: string) => new Loaded<KnownSituation>(() => loadSituation(id), situations.get(id)),
);

/** The campaigns whose time isn't over. */
export function runningCampaigns({ donateTargets = [] }: KnownSituation): readonly DonateTargetNullable[] {
  return donateTargets.filter(hasTimeLeft);
}
