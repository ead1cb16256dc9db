import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { typeExpenditures } from "../../core/enumerations/campaigns.ts";
import { Media } from "../../core/media.ts";
import { UserSimpleAllNullable } from "../../core/users.ts";
import { Situation } from "../situation/records.ts";
import { real, text } from "../../core/fields.ts";

/** Travels as its number, from 1 on. */
const Kind = z.codec(z.nullish(z.literal([1, 2, 3])), z.enum(typeExpenditures), {
  decode: (number) => typeExpenditures[(number ?? 1) - 1]!,
  encode: (kind) => (typeExpenditures.indexOf(kind) + 1) as 1 | 2 | 3,
});

/** What some of a campaign's money was spent on. */
export const DistributionPaid = z.object({
  id: z.string(),
  createdTime: z.string(),
  updatedTime: text,
  /** When it was spent. */
  businessDate: text,
  type: Kind,
  name: text,
  quantity: real,
  unit: text,
  content: text,
  amount: orElse(z.number(), 0),
  link: text,
  note: text,
  provinceId: text,
  districtId: text,
  wardId: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  medias: orElse(listOf(Media), []),
  address: text,
  user: z.nullish(UserSimpleAllNullable),
  circumstances: orElse(listOf(Situation), []),
  lat: real,
  lng: real,
});
export type DistributionPaid = z.infer<typeof DistributionPaid>;

/** When it was spent, or at least written down. */
export const paidAt = ({ businessDate, createdTime }: DistributionPaid): string => businessDate ?? createdTime;
