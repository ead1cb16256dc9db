import type { Line } from "../data/statements.ts";
import { serverTime } from "../data/times.ts";
import type { Person } from "../people.ts";
import type { Reader } from "../reader.ts";

/** What visitors read instead of what the account's owner has hidden. */
const HIDDEN_NARRATIVE = "Đã ẩn nội dung chuyển khoản";
const HIDDEN_MESSAGE = "Lời nhắn đã được ẩn";

/** A line of a statement, as its owner or somebody else sees it. */
export function lineRecord({ world, viewer }: Reader, owner: Person, accountId: string, line: Line) {
  const isOwner = viewer === owner;
  const { given, hidesNarrative, note, hidesNote, bank } = line;
  const hidesMessage = given?.gift.hidesMessage ?? false;
  const donor = given?.gift.donorId ? world.person(given.gift.donorId) : undefined;
  const message = given?.gift.message ?? null;
  // The operator keeps back a few messages.
  const isKeptBack = given !== null && given.gift.amount === 2_000_000;
  return {
    id: line.id,
    transactionTime: serverTime(line.created),
    type: line.type,
    method: line.method,
    transactionAmount: line.amount,
    otherBankCode: bank?.code ?? null,
    otherBankPhoto: bank?.logo ?? null,
    otherAccountDisplayName: line.name,
    otherAccountName: line.name,
    narrative: hidesNarrative && !isOwner ? HIDDEN_NARRATIVE : line.narrative,
    hiddenNarrative: hidesNarrative,
    ...(isKeptBack ? { showDonateMessage: false } : message && { showDonateMessage: true }),
    narrativeHiddenConfig: null,
    donate: given && {
      id: given.gift.id,
      donateUserFullname: given.gift.incognito ? null : (donor?.fullname ?? given.gift.name),
      donateMessage: message && hidesMessage && !isOwner ? HIDDEN_MESSAGE : message,
      donateTargetName: given.campaign?.name ?? null,
      hiddenDonateMessage: hidesMessage,
      donateMessageHiddenConfig: null,
    },
    ...(note && (isOwner || !hidesNote) && { note, userName: owner.fullname, hiddenNote: hidesNote }),
    bankAccountId: accountId,
  };
}
