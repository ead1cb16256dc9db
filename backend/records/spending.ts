import { paidGifts } from "../data/gifts.ts";
import type { Spending, SpendingReport } from "../data/spendings.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { visible } from "../things.ts";
import { campaignCardRecord, namedCampaignRecord, sumOf } from "./campaign.ts";
import { namedUserRecord } from "./person.ts";
import { shortSituationRecord } from "./situation.ts";

/** What lists of reports show. */
export const reportRowRecord = ({ id, campaign, created, name, status, spendings }: SpendingReport) => ({
  id,
  totalAmountSpent: sumOf(spendings),
  name,
  createdTime: serverTime(created),
  donateTargetSimpleDto: campaign && namedCampaignRecord(campaign),
  activeStatus: status,
});

export function reportRecord(report: SpendingReport) {
  const { owner, campaign, updated, description, intendAmount } = report;
  const row = reportRowRecord(report);
  const available = campaign ? sumOf(paidGifts(campaign)) : intendAmount;
  return {
    ...row,
    intendAmount: available,
    totalAmountRemaining: available - row.totalAmountSpent,
    description,
    updatedTime: serverTime(updated),
    donateTargetSimpleDto: campaign && campaignCardRecord(campaign),
    userSimpleDto: namedUserRecord(owner),
  };
}

/** What a report's list shows of a spending. Its photos are only counted. */
export const spendingRowRecord = ({ id, created, date, amount, content, medias }: Spending) => ({
  id,
  createdTime: serverTime(created),
  businessDate: date && serverTime(date),
  amount,
  content,
  medias: medias.map((medium) => ({ id: medium.id, type: medium.type })),
});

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
    user: namedUserRecord(owner),
    circumstances: visible(who, "circumstance")
      .filter(({ id }) => situationIds.includes(id))
      .map(shortSituationRecord),
  };
}
