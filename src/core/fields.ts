import * as z from "zod/mini";
import { orElse } from "./decode.ts";

// The kinds of value that the server's records may leave out.

export const text = z.nullish(z.string());
export const flag = z.nullish(z.boolean());
export const whole = z.nullish(z.int());
export const real = z.nullish(z.number());

/** Counts as false when it is left out. */
export const no = orElse(z.boolean(), false);
