import { isServerDate } from "./formats/dates.ts";
import { logError } from "./log.ts";

/**
 * What the app's records look like outside of it: on the wire and in the device's stores. Records are described in the
 * feature that owns them, from the kinds below (`import * as s from "…/core/schema.ts"`).
 *
 * Own code: each start of the app makes some hundred of these and reads a page of the feed with them before it can show
 * a post. With a general library that took a tenth of the whole start.
 */
export interface Schema<Value> {
  /** Takes a value from outside, or throws a `DecodeError`. */
  read(value: unknown): Value;
  /** Gives it back in the form in which it came. */
  write(value: Value): unknown;
}

export type Infer<Described> = Described extends Schema<infer Value> ? Value : never;

/** A value from outside isn't what it should be. The message names the place and what is wrong there. */
export class DecodeError extends Error {
  private readonly problem: string;
  private readonly path: string;

  constructor(problem: string, path = "") {
    super(`${path || "the value"} ${problem}`);
    this.problem = problem;
    this.path = path;
  }

  /** The same error, seen from what holds the value. */
  under(key: string | number): DecodeError {
    return new DecodeError(this.problem, this.path ? `${key}.${this.path}` : String(key));
  }
}

const asItIs = (value: unknown): unknown => value;

function kind<Value>(name: string, fits: (value: unknown) => boolean): Schema<Value> {
  const read = (value: unknown) => {
    if (fits(value)) return value as Value;
    throw new DecodeError(`is no ${name}`);
  };
  return { read, write: asItIs };
}

export const string = kind<string>("string", (value) => typeof value === "string");
export const number = kind<number>("number", Number.isFinite);
export const int = kind<number>("whole number", Number.isSafeInteger);
export const boolean = kind<boolean>("boolean", (value) => typeof value === "boolean");
/** A time as the server writes it. It stays a text, which `formatServerDate` is then sure to read. */
export const time = kind<string>("time", (value) => typeof value === "string" && isServerDate(value));
export const unknown: Schema<unknown> = { read: asItIs, write: asItIs };

/** One of a fixed set of words or numbers. */
export const oneOf = <const Value extends string | number>(values: readonly Value[]): Schema<Value> =>
  kind(values.join(" or "), (value) => (values as readonly unknown[]).includes(value));

/** A value that may be left out. */
export const optional = <Value>(schema: Schema<Value>): Schema<Value | undefined> => ({
  read: (value) => (value === undefined ? undefined : schema.read(value)),
  write: (value) => (value === undefined ? undefined : schema.write(value)),
});

/** A value that may be left out or null. */
export const nullish = <Value>(schema: Schema<Value>): Schema<Value | null | undefined> => ({
  read: (value) => (value === undefined || value === null ? value : schema.read(value)),
  write: (value) => (value === undefined || value === null ? value : schema.write(value)),
});

/** A value that counts as the given one when it is left out or null. */
export const orElse = <Value>(schema: Schema<Value>, absent: Value): Schema<Value> => ({
  read: (value) => (value === undefined || value === null ? absent : schema.read(value)),
  write: (value) => schema.write(value),
});

/** A value that the app holds in another form than it came in. Without `write` it only comes in. */
export const converted = <Sent, Value>(
  sent: Schema<Sent>,
  read: (sent: Sent) => Value,
  write: (value: Value) => Sent = () => {
    throw new Error("This value is only read.");
  },
): Schema<Value> => ({
  read: (value) => read(sent.read(value)),
  write: (value) => sent.write(write(value)),
});

/** Nothing when the value isn't what it should be. */
export const lenient = <Value>(schema: Schema<Value>): Schema<Value | undefined> => ({
  read(value) {
    try {
      return schema.read(value);
    } catch {
      return undefined;
    }
  },
  write: (value) => (value === undefined ? undefined : schema.write(value)),
});

/** For records that hold others of their own kind. */
export const lazy = <Value>(find: () => Schema<Value>): Schema<Value> => ({
  read: (value) => find().read(value),
  write: (value) => find().write(value),
});

export const array = <Item>(item: Schema<Item>): Schema<Item[]> => ({
  read(value) {
    if (!Array.isArray(value)) throw new DecodeError("is no array");
    return value.map((each, index) => readPart(item, each, index));
  },
  write: (items) => items.map((each) => item.write(each)),
});

/** A list in which an item that isn't what it should be is dropped, so that the others still show. */
export const listOf = <Item>(item: Schema<Item>): Schema<Item[]> => ({
  ...array(item),
  read: (values) =>
    array(unknown)
      .read(values)
      .flatMap((value) => {
        try {
          return [item.read(value)];
        } catch (failure) {
          logError("Dropped an item of a list", failure);
          return [];
        }
      }),
});

function readPart<Value>(schema: Schema<Value>, value: unknown, key: string | number): Value {
  try {
    return schema.read(value);
  } catch (failure) {
    throw failure instanceof DecodeError ? failure.under(key) : failure;
  }
}

function asObject(value: unknown): object {
  if (typeof value === "object" && value !== null && !Array.isArray(value)) return value;
  throw new DecodeError("is no object");
}

/** Values of one kind under whatever keys. */
export const record = <Value>(of: Schema<Value>): Schema<Record<string, Value>> => ({
  read: (value) =>
    Object.fromEntries(Object.entries(asObject(value)).map(([key, each]) => [key, readPart(of, each, key)])),
  write: (values) => Object.fromEntries(Object.entries(values).map(([key, each]) => [key, of.write(each)])),
});

type Fields = Readonly<Record<string, Schema<unknown>>>;

/** A field that may be undefined may also be missing. */
type RecordOf<Described extends Fields> = {
  [Key in keyof Described as undefined extends Infer<Described[Key]> ? never : Key]: Infer<Described[Key]>;
} & {
  [Key in keyof Described as undefined extends Infer<Described[Key]> ? Key : never]?: Infer<Described[Key]>;
};

/** Writes the type out, so that editors and errors show its fields. */
type Plain<Value> = { [Key in keyof Value]: Value[Key] };

export interface ObjectSchema<Value> extends Schema<Value> {
  readonly fields: Fields;
}

/** A record. Keys that it doesn't name are dropped. */
export function object<Described extends Fields>(fields: Described): ObjectSchema<Plain<RecordOf<Described>>> {
  const parts = Object.entries(fields);
  const convert = (from: object, change: (schema: Schema<unknown>, value: unknown, key: string) => unknown) => {
    const to: Record<string, unknown> = {};
    for (const [key, schema] of parts) {
      const value = change(schema, (from as Record<string, unknown>)[key], key);
      if (value !== undefined) to[key] = value;
    }
    return to;
  };
  return {
    fields,
    read: (value) => convert(asObject(value), readPart) as Plain<RecordOf<Described>>,
    write: (value) => convert(value, (schema, part) => schema.write(part)),
  };
}

/** A record with all fields of another one; those of the same name take their place. */
export function extend<Base extends object, Added extends Fields>(
  base: ObjectSchema<Base>,
  added: Added,
): ObjectSchema<Plain<Omit<Base, keyof Added> & RecordOf<Added>>> {
  type Value = Plain<Omit<Base, keyof Added> & RecordOf<Added>>;
  return object({ ...base.fields, ...added }) as ObjectSchema<unknown> as ObjectSchema<Value>;
}
