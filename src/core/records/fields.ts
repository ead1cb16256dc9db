import * as s from "../schema.ts";

// The kinds of value that the server's records may leave out.

export const text = s.nullish(s.string);
export const flag = s.nullish(s.boolean);
export const whole = s.nullish(s.int);
export const real = s.nullish(s.number);

/** An empty one is none. */
export const time: s.Schema<string | null | undefined> = {
  read: (value) => (value === "" ? null : s.nullish(s.time).read(value)),
  write: (value) => value,
};

/** Donors may leave their name out; then an empty one can come back. */
export const donorName: s.Schema<string | null | undefined> = {
  read: (value) => (typeof value === "string" && value.trim() === "" ? null : text.read(value)),
  write: (value) => value,
};

/** Counts as false when it is left out. */
export const no = s.orElse(s.boolean, false);
