import * as z from "zod/mini";
import { logError } from "./log.ts";

/** What the records of the app are described with: reads a value from outside and writes it back as it came. */
export type Schema<Value> = z.ZodMiniType<Value>;

export class DecodeError extends Error {}

/** Reads a value from outside, or fails with a line that names what is wrong with it. */
export function decode<Value>(schema: Schema<Value>, value: unknown): Value {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const wrong = result.error.issues.slice(0, 3).map((issue) => {
    const where = issue.path.join(".") || "the value";
    return issue.code === "invalid_type" ? `${where} is no ${issue.expected}` : `${where}: ${issue.code}`;
  });
  throw new DecodeError(wrong.join("; "));
}

/** Writes a record in the form in which it came. */
export function encode<Value>(schema: Schema<Value>, value: Value): unknown {
  return z.encode(schema, value);
}

/** A list in which an item that doesn't decode is dropped, so that the others still show. */
export function listOf<Item>(item: Schema<Item>): Schema<Item[]> {
  return z.codec(z.array(z.unknown()), z.array(z.custom<Item>()), {
    decode: (values) =>
      values.flatMap((value) => {
        try {
          return [decode(item, value)];
        } catch (failure) {
          logError("Dropped an item of a list", failure);
          return [];
        }
      }),
    encode: (items) => items.map((each) => encode(item, each)),
  });
}

/** A value that counts as the given one when the server leaves it out. */
export function orElse<Value>(schema: Schema<Value>, absent: Value): Schema<Value> {
  return z.codec(z.nullish(schema), z.custom<Value>(), {
    decode: (value) => value ?? absent,
    encode: (value) => value,
  });
}
