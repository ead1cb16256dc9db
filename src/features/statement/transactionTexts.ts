import { isolated } from "../../core/formats/isolated.ts";
import { formatNumber } from "../../core/formats/numbers.ts";
import { t } from "../../core/texts.ts";
import type { UserDonation } from "../donation/records.ts";
import type { BankAccountTransaction } from "./records.ts";

type Transaction<Fields extends keyof BankAccountTransaction> = Pick<BankAccountTransaction, Fields>;

const quoted = (message: string) => `"${message}"`;

/** Who sent or received the money. */
export function getOtherAccountDisplayName({
  otherAccountDisplayName,
}: Transaction<"otherAccountDisplayName">): string {
  return otherAccountDisplayName ?? t("user-page.statement.undefined");
}

/** A chosen transaction on one line: NGUYEN THI LAN +50.000 VND */
export function displaySelectedAccountTransaction(
  transaction: Transaction<"otherAccountDisplayName" | "type" | "transactionAmount">,
): string {
  const sign = transaction.type === "CREDIT" ? "+" : "-";
  return `${isolated(getOtherAccountDisplayName(transaction))} ${sign}${formatNumber(transaction.transactionAmount)} VND`;
}

/** What the transfer says, or what the account's owner lets it say. */
export function getTransactionNarrative({
  narrative,
  hiddenNarrative,
  narrativeHiddenConfig,
}: Transaction<"narrative" | "hiddenNarrative" | "narrativeHiddenConfig">): string {
  if (!narrative?.trim()) return t("user-page.statement.no-narrative");
  if (!hiddenNarrative) return narrative;
  return narrativeHiddenConfig ?? t("user-page.statement.hidden-narrative");
}

/** What the server sends visitors in the place of a hidden text. */
const HIDDEN = "Đã ẩn nội dung chuyển khoản";

/** The same for whoever doesn't own the account: the server has hidden from them what they shouldn't read. */
export function getVisibleNarrative({ narrative }: Transaction<"narrative">): string {
  if (!narrative?.trim()) return t("user-page.statement.no-narrative");
  return narrative === HIDDEN ? t("user-page.statement.hidden-by-owner") : narrative;
}

/** The words that came with a donation, when it had some. */
export function getTransactionDonationMessage({ donate }: Transaction<"donate">): string | undefined {
  if (!donate?.donateMessage) return undefined;
  return donate.hiddenDonateMessage ? t("user-page.statement.hidden-donate-message") : quoted(donate.donateMessage);
}

/** The same for a donation in a list of donations, where the receiver's own words can stand for hidden ones. */
export function getUserDonationMessage({
  message,
  hiddenDonateMessage,
  donateMessageHiddenConfig,
}: Pick<UserDonation, "message" | "hiddenDonateMessage" | "donateMessageHiddenConfig">): string | undefined {
  if (hiddenDonateMessage) return donateMessageHiddenConfig ?? t("user-page.statement.hidden-donate-message");
  return message ? quoted(message) : undefined;
}
