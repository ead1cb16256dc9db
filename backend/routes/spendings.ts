import * as s from "../../src/core/schema.ts";
import { matchesSearch } from "../../src/core/formats/search.ts";
import { reportIdOf, spendingsOf, type Spending } from "../data/spendings.ts";
import { serverTime } from "../data/times.ts";
import { reportRecord, spendingRecord } from "../records/spending.ts";
import { reader } from "../reader.ts";
import { query, type Sent } from "../sent.ts";
import { refuse, type Backend, type Call } from "../server.ts";
import { visible } from "../things.ts";

const REPORT = "/api/frontend/distribution-report";
const SPENDING = "/api/frontend/expenditure";

const MILLION = 1_000_000;

/** The amounts that can be asked for, by the flags that ask for them. */
const BANDS = {
  amountLess10m: [0, 10 * MILLION],
  amountFrom10mTo100m: [10 * MILLION, 100 * MILLION],
  amountFrom100mTo500m: [100 * MILLION, 500 * MILLION],
  amountFrom500mTo1000m: [500 * MILLION, 1000 * MILLION],
  amountGressEqual1000m: [1000 * MILLION, Infinity],
} as const;

const FLAGS = {
  amountLess10m: s.boolean,
  amountFrom10mTo100m: s.boolean,
  amountFrom100mTo500m: s.boolean,
  amountFrom500mTo1000m: s.boolean,
  amountGressEqual1000m: s.boolean,
};

function isInBands({ amount }: Spending, flags: Sent<typeof FLAGS>): boolean {
  const wanted = Object.entries(BANDS).filter(([flag]) => flags[flag as keyof typeof BANDS]);
  return wanted.length === 0 || wanted.some(([, [from, to]]) => amount >= from && amount < to);
}

/** How campaigns tell what they spent. */
export function spendings(backend: Backend): void {
  const reported = (call: Call) => visible(reader(call), "donate-target").filter((each) => each.reported);
  const named = (call: Call, id = call.req.param("id")) =>
    reported(call).find((campaign) => reportIdOf(campaign) === id) ?? refuse("invalid-distribution-report-id");

  backend.get(`${REPORT}/:id/list`, (call) => {
    const { type, pageSize, pageNumber } = query(call, {
      type: s.optional(s.oneOf(["USER", "DONATE_TARGET"])),
      pageSize: s.int,
      pageNumber: s.int,
    });
    const from = Math.max(0, pageNumber - 1) * pageSize; // 0 and 1 are both the first page
    const list = reported(call)
      .filter(({ owner }) => type !== "USER" && owner.id === call.req.param("id"))
      .toSorted((a, b) => b.created - a.created)
      .slice(from, from + pageSize)
      .map((campaign) => reportRecord(reader(call), campaign));
    return call.json({ list });
  });

  backend.get(`${REPORT}/:id`, (call) => call.json(reportRecord(reader(call), named(call))));

  backend.get(`${SPENDING}/search`, (call) => {
    const {
      idDistribution,
      search = "",
      fromDate = "",
      toDate = "9",
      ...flags
    } = query(call, {
      idDistribution: s.string,
      search: s.optional(s.string),
      fromDate: s.optional(s.string),
      toDate: s.optional(s.string),
      ...FLAGS,
    });
    const campaign = named(call, idDistribution);
    const list = spendingsOf(campaign).filter((spending) => {
      const day = serverTime(spending.date).slice(0, 10);
      return day >= fromDate && day <= toDate && isInBands(spending, flags) && matchesSearch(spending.content, search);
    });
    return call.json({ list: list.map((spending) => spendingRecord(reader(call), campaign, spending)) });
  });

  backend.get(`${SPENDING}/:id`, (call) => {
    for (const campaign of reported(call)) {
      const spending = spendingsOf(campaign).find(({ id }) => id === call.req.param("id"));
      if (spending) return call.json(spendingRecord(reader(call), campaign, spending));
    }
    return refuse("invalid-expenditure-id");
  });
}
