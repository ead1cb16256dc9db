import { text } from "../../core/records/fields.ts";
import * as s from "../../core/schema.ts";

/** How many campaigns or people in need a province or a district has. */
export const SituationGroupModel = s.object({
  id: s.string,
  lat: s.nullish(s.number),
  lng: s.nullish(s.number),
  nbCircumstance: s.orElse(s.int, 0),
  provinceName: text,
  districtName: text,
});
export type SituationGroupModel = s.Infer<typeof SituationGroupModel>;
