import { formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty, regexLink } from "../../../core/formats/validation.ts";
import type { Media } from "../../../core/records/media.ts";
import { Form, type Check } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { placeOf, type Place } from "../../map/Place.ts";
import type { Situation } from "../../situation/records.ts";
import type { TypeExpenditure } from "../enumerations.ts";
import { kindOf, type DistributionPaid } from "../records.ts";
import { isAmount } from "./amounts.ts";

/** What somebody tells of a spending. Each kind asks for some of it. */
export interface SpendingValues {
  readonly kind: TypeExpenditure;
  readonly date: Date;
  readonly name?: string;
  /** Digits alone, as is the amount. */
  readonly quantity?: string;
  readonly unit?: string;
  readonly amount: string;
  readonly content: string;
  readonly link?: string;
  readonly place?: Place;
  readonly note?: string;
  /** Those whom it helped. */
  readonly situations?: readonly Situation[];
  /** The photos that the server has, and those that were chosen since. */
  readonly medias?: readonly Media[];
  readonly images?: readonly File[];
}

type Field = keyof SpendingValues;

/** What is asked of each kind, from the top of its form on. */
const ASKED: Record<TypeExpenditure, readonly Field[]> = {
  BY_ARTIFACTS: ["date", "name", "quantity", "unit", "amount", "content", "link", "situations"],
  BY_DISTRIBUTE_TO_LOCATION: ["date", "content", "amount", "place", "situations"],
  BY_PAID_FOR_ACTIVITY: ["date", "content", "amount", "note"],
};

const isBlank = (values: Partial<SpendingValues>, field: Field): boolean => {
  if (field === "place") return isNullOrEmpty(values.place?.label);
  const value = values[field];
  return typeof value === "string" ? isNullOrEmpty(value) : value === undefined;
};

const MAY_BE_BLANK: readonly Field[] = ["link", "note", "situations"];

function checks(values: Partial<SpendingValues>): Check<SpendingValues>[] {
  const { kind = "BY_ARTIFACTS", amount, link = "" } = values;
  return ASKED[kind].map((field) => {
    if (field === "amount") return [field, !isAmount(amount), t("donation.money-must-larger-than-0")];
    if (field === "link") return [field, !isNullOrEmpty(link) && !regexLink.test(link), t("donation.error-not-link")];
    return [field, !MAY_BE_BLANK.includes(field) && isBlank(values, field), t("donation.error-not-null")];
  });
}

/** A number without its fraction, or nothing where there is none. */
const wholeText = (value: number | null | undefined): string => (value == null ? "" : String(Math.trunc(value)));

export function valuesOf(spending: DistributionPaid): Partial<SpendingValues> {
  const { businessDate, name, quantity, unit, content, amount, link, note, circumstances, medias } = spending;
  return {
    kind: kindOf(spending),
    ...(businessDate && { date: formatServerDate(businessDate) }),
    name: name ?? "",
    quantity: wholeText(quantity),
    unit: unit ?? "",
    amount: wholeText(amount),
    content: content ?? "",
    ...(link && { link }),
    place: placeOf(spending),
    note: note ?? "",
    situations: circumstances ?? [],
    medias: medias ?? [],
  };
}

/** A spending that somebody writes down, or changes. */
export class SpendingForm extends Form<SpendingValues> {
  /** Takes up what was changed already, if anything was. */
  constructor(spending?: DistributionPaid, edits: Partial<SpendingValues> = {}) {
    super({ initial: spending ? valuesOf(spending) : { kind: "BY_ARTIFACTS" }, checks, tellsAll: true });
    this.change(edits);
  }

  /** What was typed for another kind stays in its field. A kind alone is quickly chosen again: nothing is lost with it. */
  chooseKind(kind: TypeExpenditure): void {
    this.change({ kind });
    this.settle(["kind"]);
  }
}

/** What a new spending tells: what was typed for another kind isn't part of it. */
export function ofKind(values: SpendingValues): SpendingValues {
  const { kind, images, date, amount, content } = values;
  const asked = ASKED[kind].map((field) => [field, values[field]]);
  return { kind, images, date, amount, content, ...Object.fromEntries(asked) };
}
