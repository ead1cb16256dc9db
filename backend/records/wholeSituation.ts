import type { Situation } from "../data/situations.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { situationRecord } from "./situation.ts";

/** A person or household in need, with the campaigns that help. */
export function wholeSituationRecord(who: Reader, situation: Situation) {
  const helpers = visible(who, "donate-target").filter(({ situationIds }) => situationIds.includes(situation.id));
  return {
    ...situationRecord(who, situation),
    donateTargets: helpers.map((campaign) => shortCampaignRecord(who, campaign)),
  };
}
