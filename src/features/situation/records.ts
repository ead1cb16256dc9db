import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { MarkerType } from "../../core/enumerations/situations.ts";
import { Photos } from "../../core/media.ts";
import { Comment } from "../comment/records.ts";
import { text } from "../../core/fields.ts";

const place = z.nullish(z.number());

/** A category of situations, and of events. */
export const CategorySituation = z.object({
  id: text,
  activeStatus: text,
  createdTime: text,
  updatedTime: text,
  name: text,
  description: text,
  categoryType: text,
  /** A `MarkerType`, which chooses the colour and picture. */
  filterCode: text,
  get categorySubs(): z.ZodMiniOptional<z.ZodMiniNullable<z.ZodMiniArray<typeof CategorySituation>>> {
    return z.nullish(z.array(CategorySituation));
  },
});
export type CategorySituation = z.infer<typeof CategorySituation>;

/** A person or household in need, as campaigns carry it: without the campaigns that help in turn. */
export const Situation = z.object({
  id: text,
  title: text,
  description: text,
  endDate: text,
  startDate: text,
  thumbnail: text,
  humanityName: text,
  createdBy: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  categoryName: text,
  imgs: orElse(z.array(z.string()), []),
  lat: place,
  lng: place,
  listImages: text,
  listCategories: text,
  createdDate: text,
  address: text,
  guarderTelephone: text,
  guarderName: text,
  telephone: text,
  categoryId: text,
  categorySubId: text,
  photos: orElse(listOf(Photos), []),
  countComment: orElse(z.int(), 0),
  comment: z.nullish(Comment),
  userId: text,
  filterCode: orElse(MarkerType, "ANOTHER"),
  count: z.nullish(z.int()),
});
export type Situation = z.infer<typeof Situation>;
