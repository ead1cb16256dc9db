import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { getDateString } from "../../core/formats/dates.ts";
import { readLine } from "./lines/readLine.ts";
import { updateDisplayedContent } from "./lines/updateDisplayedContent.ts";
import type { BankAccountTransaction, ListBankTransaction } from "./records.ts";
import { StatementClient } from "./StatementClient.ts";
import { transactions } from "./transactions.ts";

vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const range = { fromDate: getDateString(89), toDate: getDateString(0) };
const linesOf = ({ groups }: ListBankTransaction) => groups.flatMap((group) => group.transactions);

async function readAll(accountId: string, asked: Parameters<typeof StatementClient.getListTransaction>[1]) {
  const lines: BankAccountTransaction[] = [];
  let nextPageId: string | undefined;
  do {
    const page = await StatementClient.getListTransaction(accountId, { ...asked, ...(nextPageId && { nextPageId }) });
    lines.push(...linesOf(page));
    nextPageId = page.nextPageId ?? undefined;
  } while (nextPageId);
  return lines;
}

test("a statement's lines add up, day by day and in all", async () => {
  await using _world = await startBackend();
  const [spent, balance, week] = await Promise.all([
    readAll("account-2", { ...range, type: "DEBIT" }),
    StatementClient.getAccountBalance("account-2"),
    StatementClient.getAccountReports("account-2", range.toDate),
  ]);
  expect(new Set(spent.map(({ id }) => id)).size).toBe(spent.length);
  expect(spent.length).toBeGreaterThan(20);
  expect(balance.accountBalance).toBe(balance.totalCredit! - balance.totalDebit!);
  expect(week).toHaveLength(7);
  for (const { date, totalDebit } of week) {
    const onThatDay = spent.filter(({ transactionTime }) => transactionTime.startsWith(date));
    expect(onThatDay.reduce((sum, { transactionAmount }) => sum + transactionAmount, 0)).toBe(totalDebit);
  }
});

test("a statement is narrowed by way, amount and name", async () => {
  await using _world = await startBackend();
  const lines = await readAll("account-2", {
    ...range,
    type: "CREDIT",
    keyword: "nguyễn",
    methods: ["TRANSFER", "OTHER"],
    amountRanges: ["-200000", "1000000-10000000"],
  });
  expect(lines.length).toBeGreaterThan(5);
  for (const { method, transactionAmount: amount, otherAccountDisplayName } of lines) {
    expect(method).not.toBe("CASH");
    expect(amount < 200_000 || (amount >= 1_000_000 && amount < 10_000_000)).toBe(true);
    expect(otherAccountDisplayName).toContain("NGUYEN");
  }
});

test("who hides a transfer's text and soon shows it again finds that in the dialog, and the server ends up so", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const read = async () => linesOf(await StatementClient.getListTransaction("account-2", { ...range, type: "CREDIT" }));
  const line = (await read()).find((each) => each.donate?.donateMessage)!;
  transactions.keep([line]);
  let arrive = () => {};
  const until = new Promise<void>((resolve) => (arrive = resolve));
  world.switches.faults = [{ path: "user/", method: "PUT", until, times: 2 }];
  const hidden = { hidesNarrative: true, hidesMessage: true };
  const hiding = updateDisplayedContent(line, hidden);
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const newest = await readLine(line);
  expect(newest).toMatchObject({ hiddenNarrative: true, donate: { hiddenDonateMessage: true } });
  const showing = updateDisplayedContent(newest, { hidesNarrative: false, hidesMessage: false });
  await read(); // whatever was sent has arrived by then
  arrive();
  await Promise.all([hiding, showing]);
  const shown = { hiddenNarrative: false, donate: { hiddenDonateMessage: false } };
  expect(transactions.get(line.id)).toMatchObject(shown);
  expect((await read()).find(({ id }) => id === line.id)).toMatchObject(shown);
});

test("what the owner hides, visitors don't get", async () => {
  await using world = await startBackend();
  const read = async () => linesOf(await StatementClient.getListTransaction("account-2", { ...range, type: "CREDIT" }));
  await signIn(world, "quan");
  const line = (await read()).find((each) => each.donate?.donateMessage)!;
  const { id, narrative, donate } = line;
  transactions.keep([line]);
  world.switches.faults = [{ path: `user/${donate!.id}`, status: 500, times: 1 }];
  await updateDisplayedContent(line, { hidesNarrative: true, hidesMessage: true });
  expect(transactions.get(id)).toMatchObject({ hiddenNarrative: true, donate: { hiddenDonateMessage: false } });
  // Another phone, which doesn't know of that yet, hides the message alone.
  await updateDisplayedContent(line, { hidesNarrative: false, hidesMessage: true });
  const hidden = { hiddenNarrative: true, donate: { hiddenDonateMessage: true } };
  const find = async () => (await read()).find((each) => each.id === id)!;
  expect(await find()).toMatchObject({ ...hidden, narrative });

  await signIn(world, "lan");
  const seen = await find();
  expect(seen).toMatchObject({ ...hidden, narrative: "Đã ẩn nội dung chuyển khoản" });
  expect(seen.donate?.donateMessage).not.toBe(donate!.donateMessage);
  await expect(StatementClient.unhideNarrative(id)).rejects.toMatchObject({ errorCode: "permission-denied" });
  await expect(StatementClient.unhideDonateMessage(donate!.id)).rejects.toMatchObject({
    errorCode: "permission-denied",
  });
});
