import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import type { Spending } from "../../data/spendings.ts";
import { serverTime } from "../../data/times.ts";
import { reportsSeen } from "../../money/spendingReports.ts";
import { reader } from "../../reader.ts";
import { reportRecord, reportRowRecord, spendingRecord, spendingRowRecord } from "../../records/spending.ts";
import { query, type Sent } from "../../sent.ts";
import { refuse, type Backend, type Call } from "../../server.ts";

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

const spentAt = ({ date, created }: Spending) => date ?? created;

/** How people tell what they spent. */
export function spendings(backend: Backend): void {
  const named = (call: Call, id = call.req.param("id")) =>
    reportsSeen(reader(call)).find((report) => report.id === id) ?? refuse("invalid-distribution-report-id");

  backend.get(`${REPORT}/:id/list`, (call) => {
    const { type, pageSize, pageNumber } = query(call, {
      type: s.optional(s.oneOf(["USER", "DONATE_TARGET"])),
      pageSize: s.int,
      pageNumber: s.int,
    });
    const from = Math.max(0, pageNumber - 1) * pageSize; // 0 and 1 are both the first page
    const list = reportsSeen(reader(call))
      .filter(({ owner, campaign }) => owner.id === call.req.param("id") && (!type || !campaign === (type === "USER")))
      .toSorted((a, b) => b.created - a.created)
      .slice(from, from + pageSize)
      .map(reportRowRecord);
    return call.json({ list });
  });

  backend.get(`${REPORT}/:id`, (call) => call.json(reportRecord(named(call))));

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
    const list = named(call, idDistribution).spendings.filter((spending) => {
      const day = serverTime(spentAt(spending)).slice(0, 10);
      const isFound = matchesSearch(spending.content ?? "", search);
      return day >= fromDate && day <= toDate && isInBands(spending, flags) && isFound;
    });
    const newestFirst = list.toSorted((a, b) => spentAt(b) - spentAt(a));
    return call.json({ list: newestFirst.map(spendingRowRecord) });
  });

  backend.get(`${SPENDING}/:id`, (call) => {
    const all = reportsSeen(reader(call)).flatMap((report) => report.spendings);
    const spending = all.find(({ id }) => id === call.req.param("id")) ?? refuse("invalid-expenditure-id");
    return call.json(spendingRecord(reader(call), spending));
  });
}
