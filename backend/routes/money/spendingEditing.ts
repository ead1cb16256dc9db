import { randomUUID } from "node:crypto";
import { formatServerDate } from "../../../src/core/formats/dates.ts";
import { real, text } from "../../../src/core/records/fields.ts";
import * as s from "../../../src/core/schema.ts";
import { paidGifts } from "../../data/gifts.ts";
import type { Spending, SpendingReport } from "../../data/spendings.ts";
import { serverTime } from "../../data/times.ts";
import { ownReport } from "../../money/spendingReports.ts";
import { spreadsheet } from "../../money/spreadsheet.ts";
import { reader } from "../../reader.ts";
import { sumOf } from "../../records/campaign.ts";
import { reportRecord, spendingRecord } from "../../records/spending.ts";
import { body, query, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { named, visible } from "../../things.ts";
import { takeUploads } from "../../uploads.ts";

const REPORT = "/api/frontend/distribution-report";
const SPENDING = "/api/frontend/expenditure";

const MOST_PHOTOS = 10;

const KINDS = ["Mua hiện vật", "Phân phối", "Chi phí hoạt động"];

/** "2024-03-05 10:20:30": here alone the server wants a blank between the day and the time. */
const spentAt = s.converted(s.time, (time) => {
  if (/^.{10} .{8}$/.test(time)) return formatServerDate(time).getTime();
  throw new s.DecodeError("is no time with a blank");
});

/** What both a new and a changed spending tell. */
const TOLD = {
  businessDate: s.optional(spentAt),
  name: s.string,
  quantity: s.int,
  unit: s.string,
  amount: s.int,
  content: s.string,
  link: s.optional(s.string),
  note: s.string,
  mediaUploadSessionId: s.optional(s.string),
  address: s.optional(s.string),
  circumstanceIds: s.optional(s.array(s.string)),
  provinceName: s.optional(s.string),
  districtName: s.optional(s.string),
  wardName: s.optional(s.string),
  lat: real,
  lng: real,
};

/** Checks what was told of a spending, with its photos so far. */
function told(call: Call, sent: Sent<typeof TOLD>, kept: Spending["medias"] = []) {
  const { businessDate, name, quantity, unit, amount, content, link, note, address, circumstanceIds = [] } = sent;
  const { provinceName, districtName, wardName, lat, lng } = sent;
  const known = new Set(visible(reader(call), "circumstance").map(({ id }) => id));
  if (circumstanceIds.some((id) => !known.has(id))) refuse("invalid-circumstance-id");
  if (amount < 1) refuse("invalid-amount");
  const medias = [...kept, ...takeUploads(call, sent.mediaUploadSessionId)];
  if (medias.length > MOST_PHOTOS) refuse("too-many-photos");
  const isPlaced = [provinceName, districtName, wardName, lat].some((part) => part !== undefined);
  return {
    updated: Date.now(),
    date: businessDate ?? null,
    name,
    quantity,
    unit,
    amount,
    content,
    link: link ?? null,
    note,
    address: address ?? null,
    medias,
    situationIds: circumstanceIds,
    place: isPlaced
      ? {
          province: provinceName ?? "",
          district: districtName ?? "",
          ward: wardName ?? "",
          lat: lat ?? null,
          lng: lng ?? null,
        }
      : null,
  };
}

/** How people write down what they spent, and keep it right. */
export function spendingEditing(backend: Backend): void {
  const answer = (call: Call, report: SpendingReport) => {
    report.updated = Date.now();
    return call.json(reportRecord(report));
  };

  backend.post(REPORT, async (call) => {
    const owner = user(call);
    const { type } = query(call, { type: s.oneOf(["DONATE_TARGET", "USER"]) });
    const sent = await body(call, {
      name: s.string,
      description: s.string,
      intendAmount: s.string,
      donateTargetId: s.optional(s.string),
    });
    const { spendingReports } = call.var.world.content;
    const campaign = type === "USER" ? null : named(call, "donate-target", sent.donateTargetId ?? "");
    if (campaign && campaign.owner !== owner) refuse("permission-denied");
    if (campaign && spendingReports.some((each) => each.campaign === campaign)) refuse("distribution-report-existed");
    if (!campaign && (sent.name.trim() === "" || !/^\d+$/.test(sent.intendAmount))) refuse("invalid-param");
    const report: SpendingReport = {
      id: randomUUID(),
      owner,
      campaign,
      created: Date.now(),
      updated: Date.now(),
      name: sent.name || null,
      description: sent.description,
      intendAmount: campaign ? sumOf(paidGifts(campaign)) : Number(sent.intendAmount),
      status: "INACTIVE",
      spendings: [],
    };
    spendingReports.unshift(report);
    return answer(call, report);
  });

  for (const [action, status] of [
    ["public", "ACTIVE"],
    ["un-public", "INACTIVE"],
  ] as const) {
    backend.put(`${REPORT}/${action}/:id`, (call) => {
      const report = ownReport(call);
      report.status = status;
      return answer(call, report);
    });
  }

  backend.put(`${REPORT}/:id`, async (call) => {
    const report = ownReport(call);
    const { name, description, intendAmount } = await body(call, {
      description: text,
      name: text,
      intendAmount: s.number,
    });
    if (!report.campaign && !name?.trim()) refuse("invalid-param");
    Object.assign(report, { name: name ?? null, description: description ?? null, intendAmount });
    return answer(call, report);
  });

  backend.get(`${REPORT}/:id/export`, (call) => {
    const rows = ownReport(call).spendings.map((spending) => [
      serverTime(spending.date ?? spending.created).slice(0, 10),
      KINDS[spending.type - 1]!,
      spending.content ?? "",
      spending.amount,
      spending.note ?? "",
    ]);
    const type = "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet";
    const file = spreadsheet([["Ngày", "Loại", "Nội dung", "Số tiền (VND)", "Ghi chú"], ...rows]);
    return call.body(new Uint8Array(file), 200, { "Content-Type": type });
  });

  backend.post(SPENDING, async (call) => {
    const owner = user(call);
    const { type, distributionReportId, ...sent } = await body(call, {
      ...TOLD,
      type: s.oneOf(["1", "2", "3"]),
      distributionReportId: s.string,
    });
    const report = ownReport(call, distributionReportId);
    const spending: Spending = {
      id: randomUUID(),
      owner,
      created: Date.now(),
      type: Number(type) as Spending["type"],
      ...told(call, sent),
    };
    report.spendings.unshift(spending);
    return call.json(spendingRecord(reader(call), spending));
  });

  /** A spending of who asks, with the report that holds it. */
  const owned = (call: Call) => {
    const me = user(call);
    const isIt = ({ id }: Spending) => id === call.req.param("id");
    const report = call.var.world.content.spendingReports.find((each) => each.spendings.some(isIt));
    const spending = report?.spendings.find(isIt);
    if (!report || !spending) return refuse("invalid-expenditure-id");
    return spending.owner === me ? { report, spending } : refuse("permission-denied");
  };

  backend.put(`${SPENDING}/:id`, async (call) => {
    const { spending } = owned(call);
    const { removeMediaIds, ...sent } = await body(call, { ...TOLD, removeMediaIds: s.array(s.string) });
    const kept = spending.medias.filter(({ id }) => !removeMediaIds.includes(id));
    Object.assign(spending, told(call, sent, kept));
    return call.json(spendingRecord(reader(call), spending));
  });

  backend.delete(`${SPENDING}/:id`, (call) => {
    const { report, spending } = owned(call);
    report.spendings = report.spendings.filter((each) => each !== spending);
    if (report.spendings.length === 0) report.status = "INACTIVE";
    return call.json({});
  });
}
