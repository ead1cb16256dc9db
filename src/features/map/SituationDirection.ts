import { text, whole } from "../../core/records/fields.ts";
import type { Position } from "../../core/records/Position.ts";
import * as s from "../../core/schema.ts";
import type { Area } from "../../widgets/map/MapController.ts";

/** In metres. Comes as a number or as its text; what is neither counts as unknown. */
const distance = s.converted(s.unknown, (value) => {
  const metres = Number.parseFloat(String(value));
  return Number.isFinite(metres) ? metres : undefined;
});

/** One way from place to place. */
export const SituationDirection = s.object({
  distance,
  /** In milliseconds. */
  time: whole,
  /** West, south, east and north of it. */
  bbox: s.array(s.number),
  /** Each with its longitude first. */
  points: s.nullish(s.object({ coordinates: s.nullish(s.array(s.array(s.number))) })),
  instructions: s.nullish(s.array(s.object({ distance, text }))),
});
export type SituationDirection = s.Infer<typeof SituationDirection>;

/** The places that a way leads through, for the map. */
export const lineOf = ({ points }: SituationDirection): Position[] =>
  (points?.coordinates ?? []).flatMap(([lng, lat]) => (lng !== undefined && lat !== undefined ? { lat, lng } : []));

/** Where all of a way is seen. */
export function areaOf({ bbox }: SituationDirection): Area | undefined {
  const [west, south, east, north] = bbox;
  return west !== undefined && south !== undefined && east !== undefined && north !== undefined
    ? { west, south, east, north }
    : undefined;
}
