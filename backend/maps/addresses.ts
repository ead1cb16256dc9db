/*
 * Finds addresses for typed text in an in-memory list of towns, places and streets. The text is
 * cut into an optional house number and words, which are matched against the list, and the ten
 * best matches become features with a label and coordinates. Words are compared with their marks
 * first, and without them only when that finds nothing. The list is built at the first search and
 * kept.
 */
import { removeAccents } from "../../src/core/formats/search.ts";
import { addressOf, PLACES } from "../data/places.ts";
import { degreesOf, pointAt, type Point } from "./earth.ts";
import { TOWNS } from "./towns.ts";

interface Address {
  readonly parts: readonly string[];
  readonly words: readonly string[];
  readonly plainWords: readonly string[];
  /** Where a house of the number stands, on a street. */
  readonly at: (house: number) => Point;
  readonly isStreet: boolean;
}

const ANSWERS = 10;

/**
 * NFC joins letters and their marks first, since a mark on its own is no letter to the pattern and
 * would cut a word in two. Text without letters or digits gives an empty list.
 */
const wordsOf = (text: string): readonly string[] =>
  text
    .normalize("NFC")
    .toLowerCase()
    .match(/[\p{L}\d]+/gu) ?? [];

function address(parts: readonly string[], at: Address["at"], isStreet = false): Address {
  const words = wordsOf(parts.join(" "));
  return { parts, words, plainWords: words.map(removeAccents), at, isStreet };
}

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
            (house) => town.on(street, street.from + ((house * 0.008) % (street.to - street.from))),
            true,
          ),
        ),
      ),
  ]);

/** The addresses with all these words, of which the last may only be begun. Where they stand together comes first. */
function search(typed: readonly string[], kind: "words" | "plainWords", onlyStreets: boolean): Address[] {
  const last = typed.at(-1)!;
  // Lower comes first: where the typed words begin in the joined text, or 100 when they are not
  // side by side, plus 1000 for a street. So a street that begins with them, at 1000, still
  // follows a town at 100. Ties keep the list's order, as toSorted is stable.
  const place = (each: Address) => {
    const at = each[kind].join(" ").indexOf(typed.join(" "));
    return (at < 0 ? 100 : at) + (each.isStreet ? 1000 : 0);
  };
  return addresses()
    .filter(({ isStreet }) => isStreet || !onlyStreets)
    .filter(({ [kind]: words }) => typed.slice(0, -1).every((word) => words.includes(word)))
    .filter(({ [kind]: words }) => words.some((word) => word.startsWith(last)))
    .toSorted((one, other) => place(one) - place(other));
}

/** What the maps service answers to a typed address. Who types without marks finds it too. */
export function findAddresses(text: string): object[] {
  // "số 12 Lê Lợi" gives "12" and "Lê Lợi". A bare "12" does not match and is searched as a word.
  const [, number, rest] = /^\s*(?:số )?(\d+)\s+(.*)$/iu.exec(text) ?? [];
  const typed = wordsOf(rest ?? text).filter((word) => word !== "đường");
  if (typed.length === 0) return [];
  const isHouse = number !== undefined;
  const exact = search(typed, "words", isHouse);
  return (exact.length > 0 ? exact : search(typed.map(removeAccents), "plainWords", isHouse))
    .slice(0, ANSWERS)
    .map(({ parts, at }) => {
      const [locality, county, region] = parts.slice(-3);
      const street = parts.length > 3 ? [number, parts[0]].filter(Boolean).join(" ") : undefined;
      const label = [street, locality, county, region].filter(Boolean).join(", ");
      // Without a number, house 100 stands for the street: 100 * 0.008 is 0.8 along from its
      // start, wrapped round if the street is shorter. Towns and places ignore the number.
      const coordinates = degreesOf(at(Number(number ?? 100)));
      return {
        type: "Feature",
        geometry: { type: "Point", coordinates },
        properties: { label, street, locality, county, region, country: "Việt Nam" },
      };
    });
}
