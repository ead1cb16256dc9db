import { pointAt, type Point } from "./earth.ts";
import { SIZE } from "./Sheet.ts";
import { TOWNS } from "./towns.ts";

export interface Label {
  readonly text: string;
  readonly at: Point;
  readonly size: number;
  readonly color: string;
  readonly style: string;
  /** A dot marks the place, and the name stands above it. */
  readonly hasDot: boolean;
}

const SEA = { size: 26, color: "#5b8fb0", style: "font-style='italic'", hasDot: false };
const COUNTRY = { size: 26, color: "#8b8894", style: "letter-spacing='3'", hasDot: false };

/** The nearest zoom at which a name still shows, since it belongs to a whole stretch of the map. */
const WIDE: readonly (Label & { readonly until: number })[] = [
  { text: "VIỆT NAM", at: pointAt(16.9, 106.5), until: 5, ...COUNTRY, color: "#6d5f55", style: "font-weight='700'" },
  { text: "TRUNG QUỐC", at: pointAt(24.2, 106.5), until: 7, ...COUNTRY },
  { text: "LÀO", at: pointAt(18.9, 103.2), until: 8, ...COUNTRY },
  { text: "THÁI LAN", at: pointAt(16.2, 102.2), until: 8, ...COUNTRY },
  { text: "CAMPUCHIA", at: pointAt(12.2, 105), until: 8, ...COUNTRY },
  { text: "Biển Đông", at: pointAt(14, 111.8), until: 8, ...SEA },
  { text: "Vịnh Bắc Bộ", at: pointAt(19.6, 107.4), until: 9, ...SEA, size: 22 },
  { text: "Vịnh Thái Lan", at: pointAt(9.4, 102.6), until: 9, ...SEA, size: 22 },
  { text: "Quần đảo Hoàng Sa (Việt Nam)", at: pointAt(16.4, 112), until: 17, ...SEA, size: 20, style: "" },
  { text: "Quần đảo Trường Sa (Việt Nam)", at: pointAt(9.6, 113.2), until: 17, ...SEA, size: 20, style: "" },
];

/** From which zoom towns have their name, by their rank. */
const SHOWN_FROM = [5, 6, 7, 9];

function choose(zoom: number): Label[] {
  const towns = TOWNS.filter(({ rank }) => zoom >= SHOWN_FROM[rank]!)
    .toSorted((one, other) => one.rank - other.rank)
    .map(({ name, centre, rank }): Label => {
      const size = [30, 26, 23, 21][rank]! + (zoom > 10 ? 4 : 0);
      const style = rank < 2 ? "font-weight='700'" : "";
      return { text: name, at: centre, size, color: "#3f3a36", style, hasDot: zoom < 12 };
    });
  const kept: Label[] = [];
  const dots = SIZE * 2 ** zoom;
  const width = ({ text, size }: Label) => text.length * size * 0.55;
  for (const label of [...WIDE.filter(({ until }) => zoom <= until), ...towns]) {
    const isFree = kept.every(
      (other) =>
        Math.abs(other.at[0] - label.at[0]) * dots > (width(other) + width(label)) / 2 + 8 ||
        Math.abs(other.at[1] - label.at[1]) * dots > (other.size + label.size) / 2 + 14,
    );
    if (isFree) kept.push(label);
  }
  return kept;
}

const chosen = new Map<number, Label[]>();

/** The names that a zoom has room for: the larger places first, none over another. */
export function labelsAt(zoom: number): readonly Label[] {
  const labels = chosen.get(zoom) ?? choose(zoom);
  chosen.set(zoom, labels);
  return labels;
}
