import type { Situation } from "../data/situations.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { campaignCardRecord } from "./campaign.ts";
import { situationRecord } from "./situation.ts";

/** The campaigns that help somebody in need, as far as the reader sees them. */
export const helpersOf = (who: Reader, { id }: Situation) =>
  visible(who, "donate-target").filter(({ situationIds }) => situationIds.includes(id));

/** A person or household in need, with the campaigns that help. */
export function wholeSituationRecord(who: Reader, situation: Situation) {
  return {
    ...situationRecord(who, situation),
    donateTargets: helpersOf(who, situation).map((campaign) => campaignCardRecord(campaign)),
  };
}
