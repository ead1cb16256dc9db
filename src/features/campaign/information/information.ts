import { dayNumber, formatDateTimeToServerDate, formatServerDate, startOfDay } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import type { Check } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { placeOf, type Place } from "../../map/Place.ts";
import type { CategorySituation } from "../../situation/records.ts";
import type { DonateTarget } from "../records.ts";

/** What a campaign is about, as its owner tells it at first and changes it later. */
export interface Information {
  /** A new cover, already cut. */
  readonly banner?: File;
  readonly name: string;
  readonly targetAmount: number;
  /** Its last day. Without one it has no end. */
  readonly endDate?: Date;
  readonly place: Place;
  readonly category: CategorySituation;
}

export const informationOf = (campaign: DonateTarget): Partial<Information> => ({
  name: campaign.name,
  targetAmount: campaign.targetAmount,
  endDate: campaign.endTime ? startOfDay(dayNumber(formatServerDate(campaign.endTime))) : undefined,
  place: placeOf(campaign),
  category: campaign.categoryId ? { id: campaign.categoryId, name: campaign.categoryName } : undefined,
});

/** In the order in which they are told, one at a time. A campaign that has no goal so far can go on without one. */
export const informationChecks = (
  { name, targetAmount, place, category }: Partial<Information>,
  goalSoFar?: number,
): readonly Check<Information>[] => [
  ["name", isNullOrEmpty(name), t("donation.target-name-required")],
  ["targetAmount", targetAmount === undefined, t("donation.target-money-required")],
  ["place", isNullOrEmpty(place?.label), t("post.please-select-address")],
  ["category", !category?.id, t("post.please-select-target-group")],
  ["targetAmount", targetAmount === 0 && goalSoFar !== 0, t("donation.target-money-atleast-1")],
];

/** The last second of a campaign's last day. */
const endOfDay = (date: Date): Date => new Date(startOfDay(dayNumber(date) + 1).getTime() - 1000);

/** All but the cover, as the server takes it. */
export const sentInformation = ({ name, targetAmount, endDate, place, category }: Information) => ({
  name,
  targetAmount,
  endTime: endDate ? formatDateTimeToServerDate(endOfDay(endDate)) : null,
  address: place.label,
  categoryId: category.id ?? "",
  place,
});
