import * as s from "../../core/schema.ts";
import { typeExpenditures } from "../../core/enumerations/campaigns.ts";
import { Media } from "../../core/media.ts";
import { UserSimpleAllNullable } from "../../core/users.ts";
import { Situation } from "../situation/records.ts";
import { real, text, time } from "../../core/fields.ts";

/** Travels as its number, from 1 on. */
const Kind = s.converted(
  s.orElse(s.oneOf([1, 2, 3]), 1),
  (number) => typeExpenditures[number - 1]!,
  (kind) => (typeExpenditures.indexOf(kind) + 1) as 1 | 2 | 3,
);

/** What some of a campaign's money was spent on. */
export const DistributionPaid = s.object({
  id: s.string,
  createdTime: s.time,
  updatedTime: time,
  /** When it was spent. */
  businessDate: time,
  type: Kind,
  name: text,
  quantity: real,
  unit: text,
  content: text,
  amount: s.orElse(s.number, 0),
  link: text,
  note: text,
  provinceId: text,
  districtId: text,
  wardId: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  medias: s.orElse(s.listOf(Media), []),
  address: text,
  user: s.nullish(UserSimpleAllNullable),
  circumstances: s.orElse(s.listOf(Situation), []),
  lat: real,
  lng: real,
});
export type DistributionPaid = s.Infer<typeof DistributionPaid>;

/** When it was spent, or at least written down. */
export const paidAt = ({ businessDate, createdTime }: DistributionPaid): string => businessDate ?? createdTime;
