import type { Campaign } from "../data/campaigns.ts";
import { collectedBy, companionStatus, type Companion } from "../data/companions.ts";
import { donorsOf } from "../data/gifts.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { campaignCardRecord, donorRecord, namedCampaignRecord, seesDonor, sumOf } from "./campaign.ts";
import { namedUserRecord } from "./person.ts";

export function companionRecord(who: Reader, campaign: Campaign, companion: Companion) {
  const { world, viewer, site } = who;
  const { id, personId, created, accepted, targetAmount, updated } = companion;
  const status = companionStatus(campaign, companion);
  const gifts = collectedBy(campaign, companion);
  const donors = donorsOf(gifts.filter((gift) => seesDonor(who, gift)));
  // Why somebody was turned down is nobody else's business.
  const reason = viewer?.id === personId || viewer === campaign.owner ? companion.reason : null;
  return {
    id,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    acceptedTime: accepted && serverTime(accepted),
    user: namedUserRecord(world.person(personId)!),
    owner: namedUserRecord(campaign.owner),
    targetAmount,
    donateAmount: sumOf(gifts),
    status,
    deleteReason: status === 4 ? reason : null,
    cancelReason: status === 5 ? reason : null,
    nbDonatedUser: donors.length,
    recentDonators: donors.slice(0, 8).map((donor) => donorRecord(who, donor)),
    donateTarget: namedCampaignRecord(campaign),
    donateTargetName: campaign.name,
    link: `${site}/donate-target/${campaign.id}`,
  };
}

/** A campaign that somebody accompanies, as their page lists it. */
export function accompaniedRecord(campaign: Campaign, companion: Companion) {
  const { id, targetAmount, accepted, created } = companion;
  const { endTime, photo, status: donateTargetStatus } = campaignCardRecord(campaign);
  return {
    id,
    targetAmount,
    donateAmount: sumOf(collectedBy(campaign, companion)),
    donateTargetName: campaign.name,
    ownerName: campaign.owner.fullname,
    endTime,
    acceptedTime: accepted && serverTime(accepted),
    createdTime: serverTime(created),
    photo,
    status: companionStatus(campaign, companion),
    donateTargetId: campaign.id,
    verified: campaign.owner.verified,
    donateTargetStatus,
  };
}
