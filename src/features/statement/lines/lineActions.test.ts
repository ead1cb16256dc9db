import { expect, test } from "vitest";
import type { BankAccountTransaction } from "../records.ts";
import { actionOf } from "./lineActions.tsx";

test("visitors can open a note only when its owner is known to show it, and a wish unless it is kept back", () => {
  const line = { id: "1", transactionTime: "2024-03-05T10:20:30", transactionAmount: 1000 };
  const opens = (told: Partial<BankAccountTransaction>, isOwner = false) =>
    actionOf({ ...line, type: "DEBIT", ...told }, isOwner) !== undefined;
  const note = "Mua gạo";
  expect([false, true, null, undefined].map((hiddenNote) => opens({ note, hiddenNote }))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  const wish = { type: "CREDIT", donate: { id: "2", donateMessage: "Cố lên" } } as const;
  expect([true, false, null].map((showDonateMessage) => opens({ ...wish, showDonateMessage }))).toEqual([
    true,
    false,
    true,
  ]);
  expect([opens({}, true), opens({ type: "CREDIT" }, true)]).toEqual([true, true]);
});
