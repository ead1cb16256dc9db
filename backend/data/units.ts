import { TOWNS } from "../maps/towns.ts";
import { addressOf, PLACES, type Place } from "./places.ts";
import { PROVINCES } from "./provinces.ts";

/** A province, a district or a ward, with what lies in it. */
export interface Unit {
  readonly id: string;
  readonly name: string;
  readonly parts: readonly Unit[];
}

/** Sorts addresses, the province first, into what they lie in. */
function grouped(addresses: readonly (readonly string[])[], above = ""): Unit[] {
  const inside = new Map<string, string[][]>();
  for (const [name, ...rest] of addresses) if (name) inside.set(name, [...(inside.get(name) ?? []), rest]);
  return [...inside].map(([name, parts], at) => {
    const id = `${above}${at + 1}`;
    return { id, name, parts: grouped(parts, `${id}-`) };
  });
}

/** All provinces, with the districts and wards that addresses name. */
export const UNITS: readonly Unit[] = grouped([
  ...PROVINCES.map(({ name }) => [name]),
  ...TOWNS.filter(({ rank }) => rank < 3).flatMap(({ province, district, streets }) =>
    streets.map(({ ward }) => [province, district, ward]),
  ),
  ...Object.values(PLACES).map((place) => addressOf(place).split(", ").toReversed()),
]);

/** Whether a place lies in the units of these ids; those that are absent don't matter. */
export function liesIn(
  place: Pick<Place, "province" | "district" | "ward">,
  ...ids: readonly (string | undefined)[]
): boolean {
  const names = [place.province, place.district, place.ward].map((name) => name.toLowerCase());
  let units = UNITS;
  return names.every((name, level) => {
    const unit = units.find((each) => each.name.toLowerCase() === name);
    units = unit?.parts ?? [];
    return ids[level] === undefined || ids[level] === unit?.id;
  });
}
