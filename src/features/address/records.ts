import { text } from "../../core/records/fields.ts";
import * as s from "../../core/schema.ts";

/** A province, district or ward. */
export interface FilterAddress {
  readonly id: string;
  readonly name: string;
}

/** Each level has a name for the name. */
const unit = (nameField: string): s.Schema<FilterAddress> =>
  s.converted(s.object({ id: s.string, [nameField]: text }), ({ id, [nameField]: name }) => ({ id, name: name ?? "" }));

export const ProvinceModel = unit("provinceName");
export const DistrictModel = unit("districtName");
export const WardModel = unit("wardName");

/** An area that somebody chose: a province, a district of it or a ward of that. */
export interface ChooseAddressArgument {
  readonly city?: FilterAddress | undefined;
  readonly district?: FilterAddress | undefined;
  readonly ward?: FilterAddress | undefined;
}

/** From the ward up, as people write it. */
export const areaText = ({ city, district, ward }: ChooseAddressArgument): string =>
  [ward, district, city].flatMap((chosen) => chosen?.name ?? []).join(", ");
