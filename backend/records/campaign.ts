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
import { authorRecord, namedUserRecord, userRecord } from "./person.ts";
import { shortSituationRecord } from "./situation.ts";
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
export function donorRecord({ world }: Reader, { gift, amount }: Donor) {
  const isSent = !gift.incognito || amount % 20_000 === 0;
  const person = gift.donorId && isSent ? world.person(gift.donorId) : undefined;
  return {
    user: person ? namedUserRecord(person) : null,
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

/** What other records say of their campaign. */
export const namedCampaignRecord = ({ id, name, deleted }: Campaign) => ({ id, name, ...(deleted && { deleted }) });

/** The least that the app takes for a campaign. One without an end goes on for ever, so that is always told. */
export function shortCampaignRecord(campaign: Campaign) {
  const { created, end, targetAmount, photo, owner } = campaign;
  return {
    ...namedCampaignRecord(campaign),
    createdTime: serverTime(created),
    endTime: end && serverTime(end),
    targetAmount,
    photo,
    owner: namedUserRecord(owner),
    status: statusOf(campaign),
  };
}

/** The same with what cards and rows show: how far it has come. */
export function campaignCardRecord(campaign: Campaign) {
  const gifts = paidGifts(campaign);
  return {
    ...shortCampaignRecord(campaign),
    actualAmount: sumOf(gifts),
    nbDonation: gifts.length,
    nbDonator: donorsOf(gifts).length,
  };
}

/** The same for who looks for something urgent, or on the map. */
export function placedCampaignRecord(campaign: Campaign) {
  const { place, address, urgent } = campaign;
  const { name: categoryName, filterCode } = categoryOf(campaign.category);
  return { ...campaignCardRecord(campaign), categoryName, filterCode, urgent, address, lat: place.lat, lng: place.lng };
}

/** Its donors as somebody may see them, the last first. */
const donorsFor = (who: Reader, campaign: Campaign) =>
  donorsOf(paidGifts(campaign).filter((gift) => seesDonor(who, gift))).slice(0, 8);

/** What the strips of the home feed show: the faces of who gave last. Here the mark alone says that one stays unknown. */
export function campaignStripRecord(who: Reader, campaign: Campaign) {
  const { world, viewer } = who;
  return {
    ...campaignCardRecord(campaign),
    owner: userRecord(world, viewer, campaign.owner),
    donator: donorsFor(who, campaign).flatMap(({ gift }) => {
      const person = gift.donorId && world.person(gift.donorId);
      return person ? [{ ...namedUserRecord(person), incognito: gift.incognito }] : [];
    }),
  };
}

/** What feeds show, where people like, save, share and comment on it. */
export function postedCampaignRecord(who: Reader, campaign: Campaign) {
  const { world, viewer, site } = who;
  return {
    ...campaignCardRecord(campaign),
    owner: authorRecord(who, campaign.owner),
    recentDonators: donorsFor(who, campaign).map((donor) => donorRecord(who, donor)),
    permalink: `${site}/donate-target/${campaign.id}`,
    liked: viewer !== undefined && likersOf(campaign).has(viewer.id),
    saved: world.hasSaved(viewer, campaign.id),
    ...commentsSummary(who, commentsOf(campaign)),
  };
}

/** The operator has frozen the account of a campaign that was taken down. */
const canReceive = ({ state }: Campaign) => state !== "draft" && state !== "withdrawn";

/** How many collect for it, or did so until it was over. */
export function companionNumber(campaign: Campaign): number {
  const counted = isFinished(campaign) ? 3 : 2;
  return companionsOf(campaign).filter((each) => companionStatus(campaign, each) === counted).length;
}

/** All that a campaign's own page shows. */
export function wholeCampaignRecord(who: Reader, campaign: Campaign) {
  const { world, viewer } = who;
  const { medias, situationIds, place, state } = campaign;
  const report = reportsSeen(who).find((each) => each.campaign === campaign);
  const situations = world.content.situations.filter((each) => situationIds.includes(each.id) && !each.deleted);
  const mine = companionsOf(campaign).findLast(({ personId }) => personId === viewer?.id);
  const category = categoryOf(campaign.category);
  // Who gave did so for what it said then.
  const isUntouched = viewer === campaign.owner && paidGifts(campaign).length === 0;
  return {
    ...postedCampaignRecord(who, campaign),
    ...campaignStripRecord(who, campaign),
    updatedTime: serverTime(campaign.updated),
    description: campaign.description,
    paused: state === "paused",
    payment: canReceive(campaign) ? paymentRecord(campaign.account, campaign.syntax) : null,
    syntax: campaign.syntax,
    canUpdate: isUntouched && statusOf(campaign) !== "COMPLETED",
    canUpdateSyntax: isUntouched,
    urgent: campaign.urgent,
    categoryName: category.name,
    categoryId: category.id,
    lat: place.lat,
    lng: place.lng,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    address: campaign.address,
    autoConfirm: campaign.autoConfirm,
    enableCompanion: campaign.enableCompanion,
    medias,
    circumstances: situations.map(shortSituationRecord),
    distributionReportId: report?.id ?? null,
    companionStatus: mine ? companionStatus(campaign, mine) : null,
  };
}
