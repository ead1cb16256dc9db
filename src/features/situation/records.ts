import { text, time, whole } from "../../core/records/fields.ts";
import { Photos } from "../../core/records/media.ts";
import * as s from "../../core/schema.ts";
import { Comment } from "../comment/records.ts";
import { FilterCode } from "./enumerations.ts";

const place = s.nullish(s.number);

const CategoryAlone = s.object({
  id: text,
  activeStatus: text,
  createdTime: text,
  updatedTime: text,
  name: text,
  description: text,
  categoryType: text,
  /** A `MarkerType`, which chooses the colour and picture. */
  filterCode: text,
});

/** A category of situations, and of events. */
export interface CategorySituation extends s.Infer<typeof CategoryAlone> {
  readonly categorySubs?: CategorySituation[] | null | undefined;
}
export const CategorySituation: s.Schema<CategorySituation> = s.extend(CategoryAlone, {
  categorySubs: s.nullish(s.array(s.lazy(() => CategorySituation))),
});

/** A person or household in need, as lists and campaigns carry it: without the campaigns that help in turn. */
export const Situation = s.object({
  id: s.string,
  title: text,
  description: text,
  endDate: time,
  startDate: text,
  thumbnail: text,
  humanityName: text,
  createdBy: text,
  provinceName: text,
  districtName: text,
  wardName: text,
  categoryName: text,
  imgs: s.nullish(s.array(s.string)),
  lat: place,
  lng: place,
  listImages: text,
  listCategories: text,
  createdDate: time,
  address: text,
  guarderTelephone: text,
  guarderName: text,
  telephone: text,
  categoryId: text,
  categorySubId: text,
  photos: s.nullish(s.listOf(Photos)),
  countComment: whole,
  comment: s.nullish(Comment),
  userId: text,
  filterCode: FilterCode,
  count: whole,
});
export type Situation = s.Infer<typeof Situation>;
