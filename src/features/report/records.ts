import { real, text, time } from "../../core/records/fields.ts";
import { Media } from "../../core/records/media.ts";
import { UserSimpleAllNullable } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { Situation } from "../situation/records.ts";
import { typeExpenditures, type DistributionReportStatus, type TypeExpenditure } from "./enumerations.ts";

/** Travels as its number, from 1 on. */
const Kind = s.nullish(
  s.converted(
    s.oneOf([1, 2, 3]),
    (number) => typeExpenditures[number - 1]!,
    (kind) => (typeExpenditures.indexOf(kind) + 1) as 1 | 2 | 3,
  ),
);

/** What some of a campaign's money was spent on. */
export const DistributionPaid = s.object({
  id: s.string,
  createdTime: s.time,
  updatedTime: time,
  /** When it was spent. One that can't be read is unknown, and the spending shows all the same. */
  businessDate: s.lenient(time),
  type: Kind,
  name: text,
  quantity: real,
  unit: text,
  content: text,
  amount: real,
  link: text,
  note: text,
  provinceId: text,
  districtId: text,
  wardId: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  medias: s.nullish(s.listOf(Media)),
  address: text,
  user: s.nullish(UserSimpleAllNullable),
  circumstances: s.nullish(s.listOf(Situation)),
  lat: real,
  lng: real,
});
export type DistributionPaid = s.Infer<typeof DistributionPaid>;

/** Goods, where nothing else was said. */
export const kindOf = ({ type }: DistributionPaid): TypeExpenditure => type ?? "BY_ARTIFACTS";

/** When it was spent, or at least written down. */
export const paidAt = ({ businessDate, createdTime }: DistributionPaid): string => businessDate ?? createdTime;

const STATUSES = { ACTIVE: "PUBLIC", INACTIVE: "UN_PUBLIC", DRAFT: "DRAFT" } as const;
type SentStatus = keyof typeof STATUSES;

const Status: s.Schema<DistributionReportStatus> = s.converted(
  s.oneOf(Object.keys(STATUSES) as SentStatus[]),
  (sent) => STATUSES[sent],
  (status) => (Object.keys(STATUSES) as SentStatus[]).find((sent) => STATUSES[sent] === status)!,
);

/** What somebody tells of the money that they spent, for one of their campaigns or without any. */
export const DistributionReportModel = s.object({
  id: s.string,
  intendAmount: real,
  totalAmountSpent: real,
  totalAmountRemaining: real,
  description: text,
  /** Of a report without a campaign. */
  name: text,
  createdTime: s.time,
  updatedTime: time,
  donateTargetSimpleDto: s.nullish(DonateTargetNullable),
  activeStatus: s.nullish(Status),
  /** Who tells it. */
  userSimpleDto: s.nullish(UserSimpleAllNullable),
});
export type DistributionReportModel = s.Infer<typeof DistributionReportModel>;
