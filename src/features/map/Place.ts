import { text } from "../../core/records/fields.ts";
import { positionOf, type Coordinates, type Position } from "../../core/records/Position.ts";
import * as s from "../../core/schema.ts";

/** An address with its place on the map, as the address search finds it, or made of what is already known. */
export interface Place {
  /** The whole address. */
  readonly label: string;
  /** Province, district and ward. */
  readonly region?: string | null | undefined;
  readonly county?: string | null | undefined;
  readonly locality?: string | null | undefined;
  readonly position?: Position | undefined;
}

const Feature = s.object({
  /** The longitude comes first. */
  geometry: s.nullish(s.object({ coordinates: s.nullish(s.array(s.number)) })),
  properties: s.nullish(s.object({ label: text, region: text, county: text, locality: text })),
});

export const Place: s.Schema<Place> = s.converted(Feature, ({ geometry, properties }) => {
  const [lng, lat] = geometry?.coordinates ?? [];
  const { label, region, county, locality } = properties ?? {};
  const position = lat !== undefined && lng !== undefined ? { lat, lng } : undefined;
  return { label: label ?? "", region, county, locality, position };
});

interface Located extends Coordinates {
  readonly address?: string | null | undefined;
  readonly provinceName?: string | null | undefined;
  readonly districtName?: string | null | undefined;
  readonly wardName?: string | null | undefined;
}

/** Where something is that the app's server knows. Without a position there it has none here. */
export const placeOf = (located: Located): Place => ({
  label: located.address ?? "",
  region: located.provinceName,
  county: located.districtName,
  locality: located.wardName,
  position: positionOf(located),
});

/** What the app's server is told of a place. */
export const placeFields = ({ position, region, county, locality }: Place) => ({
  lng: position?.lng ?? null,
  lat: position?.lat ?? null,
  wardName: locality ?? null,
  provinceName: region ?? null,
  districtName: county ?? null,
});
