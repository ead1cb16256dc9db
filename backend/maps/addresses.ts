import { removeAccents } from "../../src/core/formats/search.ts";
import { addressOf, PLACES } from "../data/places.ts";
import { degreesOf, pointAt, type Point } from "./earth.ts";
import { TOWNS } from "./towns.ts";

interface Address {
  readonly parts: readonly string[];
  readonly words: readonly string[];
  /** Where a house of the number stands, on a street. */
  readonly at: (house: number) => Point;
  readonly isStreet: boolean;
}

const ANSWERS = 10;

const wordsOf = (text: string) =>
  removeAccents(text)
    .toLowerCase()
    .match(/[\p{L}\d]+/gu) ?? [];

const address = (parts: readonly string[], at: Address["at"], isStreet = false): Address => ({
  parts,
  words: wordsOf(parts.join(" ")),
  at,
  isStreet,
});

let known: readonly Address[] | undefined;

/** Larger places first, then the streets of the larger towns. */
const addresses = () =>
  (known ??= [
    ...TOWNS.filter(({ rank }) => rank < 3).map(({ district, province, centre }) =>
      address(["", district, province], () => centre),
    ),
    ...Object.values(PLACES).map((place) => address(addressOf(place).split(", "), () => pointAt(place.lat, place.lng))),
    ...TOWNS.filter(({ rank }) => rank < 3)
      .toSorted((one, other) => one.rank - other.rank)
      .flatMap((town) =>
        town.streets.map((street) =>
          address(
            [street.name, street.ward, town.district, town.province],
            (house) => town.on(street, ((house * 0.008) % (2 * street.reach)) - street.reach),
            true,
          ),
        ),
      ),
  ]);

/** What the maps service finds for a typed address: an address with all its words, of which the last may only be begun. */
export function findAddresses(text: string): object[] {
  const [, number, rest] = /^\s*(?:số )?(\d+)\s+(.*)$/iu.exec(text) ?? [];
  const typed = wordsOf(rest ?? text).filter((word) => word !== "duong");
  if (typed.length === 0) return [];
  const last = typed.at(-1)!;
  const fits = ({ words, isStreet }: Address) =>
    (isStreet || number === undefined) &&
    typed.slice(0, -1).every((word) => words.includes(word)) &&
    words.some((word) => word.startsWith(last));
  const place = ({ words, isStreet }: Address) => {
    const at = words.join(" ").indexOf(typed.join(" "));
    return (at < 0 ? 100 : at) + (isStreet ? 1000 : 0);
  };
  return addresses()
    .filter(fits)
    .toSorted((one, other) => place(one) - place(other))
    .slice(0, ANSWERS)
    .map(({ parts, at }) => {
      const [locality, county, region] = parts.slice(-3);
      const street = parts.length > 3 ? [number, parts[0]].filter(Boolean).join(" ") : undefined;
      const label = [street, locality, county, region].filter(Boolean).join(", ");
      const coordinates = degreesOf(at(Number(number ?? 100)));
      return {
        type: "Feature",
        geometry: { type: "Point", coordinates },
        properties: { label, street, locality, county, region, country: "Việt Nam" },
      };
    });
}
