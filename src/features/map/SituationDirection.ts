import { text, whole } from "../../core/fields.ts";
import * as s from "../../core/schema.ts";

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
