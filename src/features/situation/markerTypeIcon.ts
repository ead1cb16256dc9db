import address from "../../assets/images/map/ic_location_grey.svg";
import education from "../../assets/images/map/ic_situation_education.svg";
import climate from "../../assets/images/map/ic_situation_environment.svg";
import another from "../../assets/images/map/ic_situation_other.svg";
import hunger from "../../assets/images/map/ic_situation_xoa_doi.svg";
import poverty from "../../assets/images/map/ic_situation_xoa_ngheo.svg";
import { situationCategories, situationCategoryName, type MarkerType } from "./enumerations.ts";

/** The picture of a place on the map, and of a situation's category. */
export const markerTypeIcon: Record<MarkerType, string> = {
  POVERTY_ERADICATION: poverty,
  HUNGER_ERADICATION: hunger,
  EDUCATION: education,
  CLIMATE_AND_DISASTERS: climate,
  ADDRESS: address,
  ANOTHER: another,
};

/** The picture of a category by its name, which is all that some situations tell. */
export function categoryNameIcon(name: string): string {
  return markerTypeIcon[situationCategories.find((each) => situationCategoryName[each] === name) ?? "ANOTHER"];
}
