import type { Campaign } from "../data/campaigns.ts";
import type { Companion } from "../data/companions.ts";
import { donorsOf, paidGifts } from "../data/gifts.ts";
import { serverTime } from "../data/times.ts";
import { userRecord } from "../records.ts";
import type { Reader } from "../reader.ts";
import { donorRecord, shortCampaignRecord, sumOf } from "./campaign.ts";

/** What came in through a companion. */
export const collectedBy = (campaign: Campaign, { id }: Companion) =>
  paidGifts(campaign).filter(({ companionId }) => companionId === id);

export function companionRecord(who: Reader, campaign: Campaign, companion: Companion) {
  const { world, viewer, site } = who;
  const { id, personId, created, accepted, targetAmount, status, reason, updated } = companion;
  const gifts = collectedBy(campaign, companion);
  const donors = donorsOf(gifts);
  return {
    id,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    acceptedTime: accepted && serverTime(accepted),
    user: userRecord(world, viewer, world.person(personId)!),
    owner: userRecord(world, viewer, campaign.owner),
    targetAmount,
    donateAmount: sumOf(gifts),
    status,
    deleteReason: status === 4 ? reason : null,
    cancelReason: status === 5 ? reason : null,
    nbDonatedUser: donors.length,
    recentDonators: donors.slice(0, 8).map((donor) => donorRecord(who, donor)),
    donateTarget: shortCampaignRecord(who, campaign),
    donateTargetName: campaign.name,
    link: `${site}/donate-target/${campaign.id}?companion=${id}`,
  };
}

/** A campaign that somebody accompanies, as their page lists it. */
export function accompaniedRecord(who: Reader, campaign: Campaign, companion: Companion) {
  const { id, targetAmount, status, accepted, created } = companion;
  const { endTime, paused, photo, status: donateTargetStatus } = shortCampaignRecord(who, campaign);
  return {
    id,
    targetAmount,
    donateAmount: sumOf(collectedBy(campaign, companion)),
    donateTargetName: campaign.name,
    ownerName: campaign.owner.fullname,
    endTime,
    acceptedTime: accepted && serverTime(accepted),
    createdTime: serverTime(created),
    medias: campaign.medias,
    photo,
    status,
    donateTargetId: campaign.id,
    verified: campaign.owner.verified,
    paused,
    donateTargetStatus,
  };
}
