import type { Campaign } from "../data/campaigns.ts";
import type { Gift } from "../data/gifts.ts";
import { serverTime } from "../data/times.ts";
import { userRecord } from "../records.ts";
import type { Reader } from "../reader.ts";
import { paymentRecord, shortCampaignRecord } from "./campaign.ts";

/** A gift in the lists of a campaign and its owner. Whoever gives in secret is marked, not left out. */
export function giftRecord(who: Reader, campaign: Campaign, gift: Gift) {
  const { world, viewer } = who;
  const { id, created, amount, message, incognito, paid, code, donorId, name } = gift;
  return {
    id,
    createdTime: serverTime(created),
    updatedTime: serverTime(created),
    amount,
    message,
    incognito,
    status: paid ? "COMPLETED" : "PENDING",
    code,
    donateTarget: shortCampaignRecord(who, campaign),
    user: donorId ? userRecord(world, viewer, world.person(donorId)!) : null,
    userName: name,
    doneeUser: userRecord(world, viewer, campaign.owner),
    hiddenDonateMessage: false,
    donateMessageHiddenConfig: null,
  };
}

/** A gift for its giver, with how to pay it. */
export function ownGiftRecord(who: Reader, campaign: Campaign, gift: Gift) {
  const record = giftRecord(who, campaign, gift);
  return {
    ...record,
    description: gift.message,
    payment: paymentRecord(campaign.account, gift.code, gift.amount),
    transaction: gift.paid
      ? {
          id: `t-${gift.id}`,
          transactionTime: record.createdTime,
          type: "CREDIT",
          transactionAmount: gift.amount,
          narrative: gift.code,
        }
      : null,
  };
}
