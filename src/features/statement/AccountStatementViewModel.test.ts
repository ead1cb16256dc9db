import { beforeEach, expect, test, vi } from "vitest";
import { startBackend } from "../../../backend/testing.ts";
import { formatServerDate, getDateString } from "../../core/formats/dates.ts";
import { AccountStatementViewModel } from "./AccountStatementViewModel.ts";
import { StatementClient } from "./StatementClient.ts";

const ask = vi.spyOn(StatementClient, "getListTransaction");

beforeEach(() => {
  ask.mockClear();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const asked = () => ask.mock.calls.map(([, { type, fromDate, toDate }]) => `${type} ${fromDate} ${toDate}`);

test("a day that goes on over a page's end stays one, with the count of its whole", async () => {
  await using _world = await startBackend();
  const { CREDIT: list } = new AccountStatementViewModel("account-3", false).lists;
  await list.reload();
  const wanted = getDateString(1);
  while (list.state.items!.at(-1)!.date >= wanted) await list.more();
  const dates = list.state.items!.map(({ date }) => date);
  expect(dates).toEqual(dates.toSorted().toReversed());
  const yesterday = list.state.items!.filter(({ date }) => date === wanted);
  expect(yesterday.length).toBeGreaterThan(100);
  expect(new Set(yesterday.map(({ dayCount }) => dayCount))).toEqual(new Set([yesterday.length]));
});

test("both tabs and all their pages keep to the same 90 days, until the statement is pulled down", async () => {
  await using _world = await startBackend();
  const [day, today] = [getDateString(20), getDateString(0)];
  const model = new AccountStatementViewModel("account-2", false, formatServerDate(`${day}T21:30:00`));
  const { CREDIT, DEBIT } = model.lists;
  await CREDIT.reload();
  await CREDIT.more();
  model.show("CREDIT");
  await DEBIT.reload();
  const old = `${getDateString(20 + 89)} ${day}`;
  expect(asked()).toEqual([`CREDIT ${old}`, `CREDIT ${old}`, `DEBIT ${old}`]);

  ask.mockClear();
  await model.refresh("DEBIT");
  model.show("CREDIT");
  model.show("DEBIT");
  model.show("CREDIT");
  await vi.waitFor(() => expect(CREDIT.state.loading).toBeUndefined());
  const now = `${getDateString(89)} ${today}`;
  expect(asked()).toEqual([`DEBIT ${now}`, `CREDIT ${now}`]);
});

test("whoever tries again gets the balance and both lists, as far as they failed, each once", async () => {
  await using world = await startBackend();
  const model = new AccountStatementViewModel("account-2", false);
  const { CREDIT, DEBIT } = model.lists;
  world.switches.faults = [{ path: "bank-account/account-2", status: 500 }];
  await Promise.all([model.loadHead(), CREDIT.reload()]);
  expect([model.balance.state.value, CREDIT.state.items]).toEqual([undefined, undefined]);

  world.switches.faults = [];
  ask.mockClear();
  model.retry();
  model.retry();
  await vi.waitFor(() => expect(CREDIT.state.items).not.toHaveLength(0));
  await vi.waitFor(() => expect(model.balance.state.value?.accountNo).toBe("0700333332"));
  expect(ask).toHaveBeenCalledOnce();
  expect(DEBIT.state.items).toBeUndefined(); // nobody has opened it
});
