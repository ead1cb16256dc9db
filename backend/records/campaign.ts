import { statusOf, type Campaign } from "../data/campaigns.ts";
import { categoryOf } from "../data/categories.ts";
import { commentsOf, likersOf } from "../data/comments.ts";
import { companionsOf, companionStatus, isFinished } from "../data/companions.ts";
import { donorsOf, paidGifts, type Donor, type Gift } from "../data/gifts.ts";
import { serverTime } from "../data/times.ts";
import { reportsSeen } from "../money/spendingReports.ts";
import type { BankAccount } from "../people.ts";
import { sees, type Reader } from "../reader.ts";
import { commentsSummary } from "./comment.ts";
import { userRecord } from "./person.ts";
import { situationRecord } from "./situation.ts";
import { vietQrCode } from "./vietQrCode.ts";

/** How to pay into an account. */
export function paymentRecord(account: BankAccount, description: string, amount: number | null = null) {
  const { id, bankCode, bankName, accountNo, accountName } = account;
  return {
    bankAccount: { id, bankCode, bankName, accountNo, accountName },
    paymentAmount: amount,
    paymentDescription: description,
    vietQrCode: vietQrCode(accountNo, description, amount),
    tavrekAppDeepLinkUrl: `https://example.org/tavrek?${new URLSearchParams({
      account: accountNo,
      content: description,
      ...(amount !== null && { amount: String(amount) }),
    }).toString()}`,
  };
}

export const sumOf = (amounts: readonly { readonly amount: number }[]) =>
  amounts.reduce((sum, { amount }) => sum + amount, 0);

/** A donor. Who gave in secret is sometimes known here all the same: the mark alone counts. */
export function donorRecord({ world, viewer }: Reader, { gift, amount }: Donor) {
  const isSent = !gift.incognito || amount % 20_000 === 0;
  const person = gift.donorId && isSent ? world.person(gift.donorId) : undefined;
  return {
    user: person ? userRecord(world, viewer, person) : null,
    amount,
    incognito: gift.incognito,
    userName: gift.incognito ? null : gift.name,
  };
}

/** Whoever gives in the open is hidden from those who don't see them at all. */
export function seesDonor(who: Reader, { donorId, incognito }: Gift): boolean {
  const donor = donorId && !incognito ? who.world.person(donorId) : undefined;
  return !donor || sees(who, donor);
}

/** What posts and other records say of their campaign. */
export function shortCampaignRecord({ world, viewer, site }: Reader, campaign: Campaign) {
  const { id, name, created, updated, end, targetAmount, photo, owner, state, place, syntax } = campaign;
  const gifts = paidGifts(campaign);
  const category = categoryOf(campaign.category);
  return {
    id,
    name,
    createdTime: serverTime(created),
    updatedTime: serverTime(updated),
    endTime: end && serverTime(end),
    actualAmount: sumOf(gifts),
    targetAmount,
    photo,
    owner: userRecord(world, viewer, owner),
    status: statusOf(campaign),
    paused: state === "paused",
    permalink: `${site}/donate-target/${id}`,
    nbDonation: gifts.length,
    nbDonator: donorsOf(gifts).length,
    liked: viewer !== undefined && likersOf(campaign).has(viewer.id),
    saved: world.hasSaved(viewer, id),
    hidden: false,
    deleted: campaign.deleted ?? false,
    syntax,
    urgent: campaign.urgent,
    categoryName: category.name,
    categoryId: category.id,
    filterCode: category.filterCode,
    lat: place.lat,
    lng: place.lng,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    address: campaign.address,
    autoConfirm: campaign.autoConfirm,
    enableCompanion: campaign.enableCompanion,
  };
}

/** The operator has frozen the account of a campaign that was taken down. */
const canReceive = ({ state }: Campaign) => state !== "draft" && state !== "withdrawn";

/** What cards and lists show of a campaign. */
export function campaignRecord(who: Reader, campaign: Campaign) {
  const { world, viewer } = who;
  const donors = donorsOf(paidGifts(campaign).filter((gift) => seesDonor(who, gift))).slice(0, 8);
  // Who gave did so for what it said then.
  const isUntouched = viewer === campaign.owner && paidGifts(campaign).length === 0;
  return {
    ...shortCampaignRecord(who, campaign),
    description: campaign.description,
    payment: canReceive(campaign) ? paymentRecord(campaign.account, campaign.syntax) : null,
    recentDonators: donors.map((donor) => donorRecord(who, donor)),
    // Here the mark alone says that somebody wants to stay unknown.
    donator: donors.flatMap(({ gift }) => {
      const person = gift.donorId && world.person(gift.donorId);
      return person ? [{ ...userRecord(world, viewer, person), incognito: gift.incognito }] : [];
    }),
    canUpdate: isUntouched && statusOf(campaign) !== "COMPLETED",
    canUpdateSyntax: isUntouched,
    ...commentsSummary(who, commentsOf(campaign)),
  };
}

/** How many collect for it, or did so until it was over. */
export function companionNumber(campaign: Campaign): number {
  const counted = isFinished(campaign) ? 3 : 2;
  return companionsOf(campaign).filter((each) => companionStatus(campaign, each) === counted).length;
}

/** All that a campaign's own page shows. */
export function wholeCampaignRecord(who: Reader, campaign: Campaign) {
  const { world, viewer } = who;
  const { medias, situationIds } = campaign;
  const report = reportsSeen(who).find((each) => each.campaign === campaign);
  const situations = world.content.situations.filter((each) => situationIds.includes(each.id) && !each.deleted);
  const mine = companionsOf(campaign).findLast(({ personId }) => personId === viewer?.id);
  return {
    ...campaignRecord(who, campaign),
    medias,
    circumstances: situations.map((situation) => situationRecord(who, situation)),
    distributionReportId: report?.id ?? null,
    companionStatus: mine ? companionStatus(campaign, mine) : null,
    companionNumber: companionNumber(campaign),
  };
}
