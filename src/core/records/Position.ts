/** A point of the earth, in degrees. */
export interface Position {
  readonly lat: number;
  readonly lng: number;
}

/** The same as records carry it. */
export interface Coordinates {
  readonly lat?: number | null | undefined;
  readonly lng?: number | null | undefined;
}

/** Where something stands on the map; of some things only the address is known. */
export const positionOf = ({ lat, lng }: Coordinates): Position | undefined =>
  typeof lat === "number" && typeof lng === "number" ? { lat, lng } : undefined;
