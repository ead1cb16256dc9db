import { paidGifts } from "../data/gifts.ts";
import type { Spending, SpendingReport } from "../data/spendings.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { shortCampaignRecord, sumOf } from "./campaign.ts";
import { userRecord } from "./person.ts";
import { situationRecord } from "./situation.ts";

export function reportRecord(who: Reader, report: SpendingReport) {
  const { id, owner, campaign, created, updated, name, description, intendAmount, status, spendings } = report;
  const spent = sumOf(spendings);
  const available = campaign ? sumOf(paidGifts(campaign)) : intendAmount;
  return {
    id,
    intendAmount: available,
    totalAmountSpent: spent,
    totalAmountRemaining: available - spent,
    description,
    name,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    donateTargetSimpleDto: campaign && shortCampaignRecord(who, campaign),
    activeStatus: status,
    userSimpleDto: userRecord(who.world, who.viewer, owner),
  };
}

export function spendingRecord(who: Reader, spending: Spending) {
  const { owner, created, updated, date, place, situationIds, ...told } = spending;
  return {
    ...told,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    businessDate: date && serverTime(date),
    wardName: place?.ward ?? null,
    districtName: place?.district ?? null,
    provinceName: place?.province ?? null,
    lat: place?.lat ?? null,
    lng: place?.lng ?? null,
    user: userRecord(who.world, who.viewer, owner),
    circumstances: visible(who, "circumstance")
      .filter(({ id }) => situationIds.includes(id))
      .map((situation) => situationRecord(who, situation)),
  };
}
