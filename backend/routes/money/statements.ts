import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { BANKS } from "../../data/banks.ts";
import { accountOf } from "../../data/campaigns.ts";
import { companionsOf } from "../../data/companions.ts";
import type { Gift } from "../../data/gifts.ts";
import type { Line } from "../../data/statements.ts";
import { DAY, serverTime } from "../../data/times.ts";
import { allGiven, findGiven, type Given } from "../../money/given.ts";
import { accountNamed, findLine, linesOf } from "../../money/statements.ts";
import { countedPage, pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { sumOf } from "../../records/campaign.ts";
import { lineRecord } from "../../records/line.ts";
import { body, query, several } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";

const ACCOUNT = "/api/frontend/bank-account";
const USER = "/api/frontend/user";

const totals = (lines: readonly Line[]) => {
  const total = (type: Line["type"]) => sumOf(lines.filter((line) => line.type === type));
  return { totalDebit: total("DEBIT"), totalCredit: total("CREDIT") };
};

/** "200000-1000000": the lower end counts, the upper one doesn't, and either may be missing. */
function isWithin(amount: number, range: string): boolean {
  const [least, limit] = range.split("-");
  return amount >= Number(least) && (!limit || amount < Number(limit));
}

/** Statements of charity accounts, the banks that donors pay with, and the sums of what somebody gave. */
export function statements(backend: Backend): void {
  backend.get(`${ACCOUNT}/:id/overview`, (call) => {
    const { account, owner } = accountNamed(call.var.world, call.req.param("id"));
    const lines = linesOf(call.var.world, owner);
    const { totalDebit, totalCredit } = totals(lines);
    return call.json({
      ...account,
      accountBalance: totalCredit - totalDebit,
      updatedTime: serverTime(lines[0]?.created ?? call.var.world.started),
      totalDebit,
      totalCredit,
    });
  });

  backend.get(`${ACCOUNT}/:id/transactions`, (call) => {
    const { account, owner } = accountNamed(call.var.world, call.req.param("id"));
    const asked = query(call, {
      fromDate: s.time,
      toDate: s.time,
      keyword: s.optional(s.string),
      type: s.oneOf(["CREDIT", "DEBIT"]),
      method: several(s.oneOf(["TRANSFER", "CASH", "OTHER"])),
      amountRange: several(s.string),
    });
    const { fromDate, toDate, keyword = "", type, method, amountRange } = asked;
    const found = linesOf(call.var.world, owner).filter(
      (line) =>
        line.type === type &&
        line.day >= fromDate &&
        line.day <= toDate &&
        (method.length === 0 || method.includes(line.method)) &&
        (amountRange.length === 0 || amountRange.some((range) => isWithin(line.amount, range))) &&
        (keyword === "" || matchesSearch(line.name, keyword)),
    );
    const { list, count, nextPageId } = countedPage(call, found, 20, ({ created }) => created);
    const days = [...new Set(list.map(({ day }) => day))];
    const groups = days.map((date) => ({
      date,
      count: found.filter(({ day }) => day === date).length,
      transactions: list
        .filter(({ day }) => day === date)
        .map((line) => lineRecord(reader(call), owner, account.id, line)),
    }));
    return call.json({ groups, count, nextPageId });
  });

  backend.get(`${ACCOUNT}/:id/reports`, (call) => {
    const { owner } = accountNamed(call.var.world, call.req.param("id"));
    const { toDate, nbDays } = query(call, { toDate: s.time, nbDays: s.int });
    const end = Date.parse(toDate.slice(0, 10));
    const days = Array.from({ length: nbDays }, (_, at) =>
      new Date(end - (nbDays - 1 - at) * DAY).toISOString().slice(0, 10),
    );
    const lines = linesOf(call.var.world, owner);
    return call.json(days.map((date) => ({ date, ...totals(lines.filter(({ day }) => day === date)) })));
  });

  /** Only who owns the account changes its lines. */
  const own = (call: Call): Line => {
    const me = user(call);
    return findLine(call.var.world, me, call.req.param("id") ?? "") ?? refuse("permission-denied");
  };

  backend.put(`${ACCOUNT}/:id/update-note`, async (call) => {
    const line = own(call);
    const { note, hiddenNote } = await body(call, { note: s.string, hiddenNote: s.boolean });
    if (note.length > 256) refuse("invalid-param");
    Object.assign(line, { note, hidesNote: hiddenNote });
    return call.json({});
  });

  for (const [action, hides] of [
    ["hide", true],
    ["unhide", false],
  ] as const) {
    backend.put(`${USER}/:id/${action}-narrative`, (call) => {
      own(call).hidesNarrative = hides;
      return call.json({});
    });
    backend.put(`${USER}/:id/${action}-message`, (call) => {
      const me = user(call);
      const { gift, receiver } = findGiven(call.var.world, call.req.param("id"));
      if (receiver !== me) refuse("permission-denied");
      gift.hidesMessage = hides;
      return call.json({});
    });
  }

  backend.post(`${ACCOUNT}/send-email-statement`, async (call) => {
    const me = user(call);
    const { email, fromDate, toDate } = await body(call, {
      bankAccountId: s.oneOf([""]),
      email: s.string,
      fromDate: s.time,
      toDate: s.time,
    });
    if (me.bankAccounts.length === 0) refuse("invalid-bank-account-id");
    const { accountNo } = accountOf(me);
    call.var.world.post.send({ to: email, subject: `Sao kê tài khoản ${accountNo}`, code: `${fromDate} – ${toDate}` });
    return call.json({});
  });

  backend.get("/api/frontend/bank/list", (call) => {
    const asked = query(call, { keyword: s.optional(s.string), type: s.oneOf(["ANDROID", "IOS"]) });
    const found = BANKS.filter(({ shortName }) => matchesSearch(shortName, asked.keyword ?? ""));
    const { list, count } = pageByNumber(call, found, 21);
    const banks = list.map(({ id, code, shortName, logo }) => ({
      id,
      bankName: `Ngân hàng ${shortName}`,
      appName: `${shortName} Mobile`,
      appId: code === "TVK" ? "tavrek" : code.toLowerCase(),
      deeplink: `${code.toLowerCase()}://pay`,
      store: code.toLowerCase(),
      shortName,
      photo: logo,
    }));
    return call.json({ list: banks, count });
  });

  /** What somebody gave, and what others gave through them. */
  const ownGifts = (call: Call) => {
    const me = user(call);
    const paid = allGiven(call.var.world).filter(({ gift }) => gift.paid);
    const isThroughMe = ({ gift, campaign }: Given) =>
      gift.companionId !== null &&
      campaign !== null &&
      companionsOf(campaign).some(({ id, personId }) => id === gift.companionId && personId === me.id);
    const gifts = (isMeant: (given: Given) => boolean) => paid.filter(isMeant).map(({ gift }) => gift);
    return { personal: gifts(({ gift }) => gift.donorId === me.id), companion: gifts(isThroughMe) };
  };

  backend.get(`${USER}/donate/statistic`, (call) => {
    const { month, year } = query(call, { month: s.int, year: s.int });
    const { personal, companion } = ownGifts(call);
    const months = Array.from({ length: 6 }, (_, at) => new Date(Date.UTC(year, month - 6 + at, 1)));
    return call.json(
      months.map((first) => {
        const name = first.toISOString().slice(0, 7);
        const isThen = ({ created }: Gift) => serverTime(created).startsWith(name);
        return {
          month: first.getUTCMonth() + 1,
          personalDonationAmount: sumOf(personal.filter(isThen)),
          companionDonationAmount: sumOf(companion.filter(isThen)),
          year: first.getUTCFullYear(),
        };
      }),
    );
  });

  backend.get("/api/frontend/donate/my-donate-amount", (call) => {
    const { personal, companion } = ownGifts(call);
    return call.json({ donatedAmount: sumOf(personal), companionAmount: sumOf(companion) });
  });
}
