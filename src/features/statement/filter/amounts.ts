import { amountRange } from "../../../core/formats/amountRange.ts";

/** The amounts between which the bands lie, from which a statement can be narrowed to some. */
const BORDERS = [200_000, 1_000_000, 10_000_000] as const;

interface Band {
  readonly label: string;
  /** As the server reads it. */
  readonly value: string;
}

export function amountBands(): readonly Band[] {
  return [undefined, ...BORDERS].map((from, index) => {
    const to = BORDERS[index];
    return { label: amountRange(from, to), value: `${from ?? ""}-${to ?? ""}` };
  });
}
