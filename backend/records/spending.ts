import type { Campaign } from "../data/campaigns.ts";
import { paidGifts } from "../data/gifts.ts";
import { reportIdOf, spendingsOf, type Spending } from "../data/spendings.ts";
import { serverTime } from "../data/times.ts";
import { userRecord } from "../records.ts";
import type { Reader } from "../reader.ts";
import { shortCampaignRecord, sumOf } from "./campaign.ts";

export function reportRecord(who: Reader, campaign: Campaign) {
  const spent = sumOf(spendingsOf(campaign));
  return {
    id: reportIdOf(campaign),
    intendAmount: campaign.targetAmount,
    totalAmountSpent: spent,
    totalAmountRemaining: sumOf(paidGifts(campaign)) - spent,
    description: `Thu chi của chiến dịch “${campaign.name}”, kèm ảnh và hoá đơn.`,
    name: campaign.name,
    createdTime: serverTime(campaign.created),
    updatedTime: serverTime(campaign.updated),
    donateTargetSimpleDto: shortCampaignRecord(who, campaign),
    activeStatus: "ACTIVE",
    userSimpleDto: userRecord(who.world, who.viewer, campaign.owner),
  };
}

export function spendingRecord({ world, viewer }: Reader, { owner, place, address }: Campaign, spending: Spending) {
  const { id, created, date, type, name, quantity, unit, content, amount, note, medias } = spending;
  return {
    id,
    createdTime: serverTime(created),
    updatedTime: serverTime(created),
    businessDate: serverTime(date),
    type,
    name,
    quantity,
    unit,
    content,
    amount,
    link: null,
    note,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    medias,
    address,
    user: userRecord(world, viewer, owner),
    circumstances: [],
    lat: place.lat,
    lng: place.lng,
  };
}
