import { accountOf } from "../data/campaigns.ts";
import { lineOfGift } from "../data/statements.ts";
import { serverTime } from "../data/times.ts";
import type { Given } from "../money/given.ts";
import type { Reader } from "../reader.ts";
import { paymentRecord, shortCampaignRecord } from "./campaign.ts";
import { namedUserRecord } from "./person.ts";

/** A gift in the lists of whom it went to. Who gives in secret is marked, not left out. */
export function giftRecord({ world }: Reader, { gift, receiver }: Given) {
  const { id, created, updated = created, amount, message, incognito, paid, code, donorId, name } = gift;
  return {
    id,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    amount,
    message,
    incognito,
    status: paid ? "COMPLETED" : "PENDING",
    code,
    user: donorId ? namedUserRecord(world.person(donorId)!) : null,
    userName: name,
    doneeUser: { id: receiver.id, fullname: receiver.fullname, username: receiver.username },
    hiddenDonateMessage: gift.hidesMessage ?? false,
  };
}

/** A gift for its giver, with how to pay it. */
export function ownGiftRecord(who: Reader, given: Given) {
  const { gift, receiver, campaign } = given;
  const record = giftRecord(who, given);
  const { name, bank } = lineOfGift(given, gift.donorId ? who.world.person(gift.donorId) : undefined);
  return {
    ...record,
    donateTarget: campaign && shortCampaignRecord(campaign),
    doneeUser: { ...namedUserRecord(receiver), username: receiver.username },
    description: gift.note ?? null,
    payment: paymentRecord(campaign?.account ?? accountOf(receiver), gift.code, gift.amount),
    transaction: gift.paid
      ? {
          id: `t-${gift.id}`,
          transactionTime: record.createdTime,
          type: "CREDIT",
          transactionAmount: gift.amount,
          narrative: gift.code,
          otherBankPhoto: bank?.logo,
          otherBankName: bank && `Ngân hàng ${bank.shortName}`,
          otherAccountName: name,
          otherAccountNo: gift.donorId && `1900${gift.donorId.padStart(6, "4")}`,
        }
      : null,
  };
}
