import * as s from "./schema.ts";

// The kinds of value that the server's records may leave out.

export const text = s.nullish(s.string);
export const flag = s.nullish(s.boolean);
export const whole = s.nullish(s.int);
export const real = s.nullish(s.number);

/** Counts as false when it is left out. */
export const no = s.orElse(s.boolean, false);
