import { expect, test } from "vitest";
import {
  displaySelectedAccountTransaction,
  getTransactionDonationMessage,
  getTransactionNarrative,
  getUserDonationMessage,
} from "./transactionTexts.ts";

const narrative = "Ung ho mo tim cho be An";

test.each([
  [{ narrative }, narrative],
  [{ narrative, hiddenNarrative: true, narrativeHiddenConfig: "Ủng hộ quỹ" }, "Ủng hộ quỹ"],
  [{ narrative, hiddenNarrative: true }, "Nội dung đã được ẩn"],
  [{ narrative: " ", hiddenNarrative: true }, "Không có nội dung"],
  [{}, "Không có nội dung"],
])("the transfer %o says %s", (transaction, text) => {
  expect(getTransactionNarrative(transaction)).toBe(text);
});

test("a hidden message never shows", () => {
  const donateMessage = "Mong bé mau khỏe";
  const line = (hiddenDonateMessage?: boolean) => ({ donate: { id: "1", donateMessage, hiddenDonateMessage } });
  expect(getTransactionDonationMessage(line())).toBe('"Mong bé mau khỏe"');
  expect(getTransactionDonationMessage(line(true))).toBe("Lời nhắn đã được ẩn");
  expect(getTransactionDonationMessage({ donate: { id: "1" } })).toBeUndefined();

  expect(getUserDonationMessage({ message: donateMessage })).toBe('"Mong bé mau khỏe"');
  expect(getUserDonationMessage({ message: donateMessage, hiddenDonateMessage: true })).toBe("Lời nhắn đã được ẩn");
  expect(
    getUserDonationMessage({ message: donateMessage, hiddenDonateMessage: true, donateMessageHiddenConfig: "Cảm ơn" }),
  ).toBe("Cảm ơn");
});

test("a chosen transaction tells who, which way and how much", () => {
  const otherAccountDisplayName = "NGUYEN THI LAN";
  expect(displaySelectedAccountTransaction({ otherAccountDisplayName, type: "CREDIT", transactionAmount: 50000 })).toBe(
    "NGUYEN THI LAN +50.000 VND",
  );
  expect(displaySelectedAccountTransaction({ type: "DEBIT", transactionAmount: 1500 })).toBe(
    "Không xác định -1.500 VND",
  );
});
