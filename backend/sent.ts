import * as s from "../src/core/schema.ts";
import { refuse, type Call } from "./server.ts";

/*
 * How routes read what was sent: they name each field with its kind, and whatever doesn't fit, is missing or goes beyond
 * that is refused.
 *
 *   const { email, password } = await body(call, { email: s.string, password: s.string });
 *   const { banner, circumstanceIds } = await form(call, { banner: file, circumstanceIds: several(s.string) });
 *   const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
 *
 * What no route asks for is refused as well, and each such mistake fails the test that made it: see `World.mistakes`.
 */

type Fields = Readonly<Record<string, s.Schema<unknown>>>;
export type Sent<Described extends Fields> = s.Infer<ReturnType<typeof s.object<Described>>>;

/** A record with these fields and no others, for what lies inside a body. */
export function exactly<Described extends Fields>(fields: Described): s.Schema<Sent<Described>> {
  const known = s.object(fields);
  const read = (value: unknown) => {
    const record = known.read(value);
    const surplus = Object.keys(value as object).find((key) => !Object.hasOwn(fields, key));
    if (surplus !== undefined) throw new s.DecodeError("is unknown", surplus);
    return record;
  };
  return { ...known, read };
}

/** A field that is always sent, if only to say that there is nothing. */
export const orNull = <Value>(schema: s.Schema<Value>): s.Schema<Value | null> => ({
  read: (value) => (value === null ? null : schema.read(value)),
  write: (value) => (value === null ? null : schema.write(value)),
});

/** A file of a form. */
export const file = s.converted(s.unknown, (sent) => {
  if (sent instanceof File) return sent;
  throw new s.DecodeError("is no file");
});

/** A field that a form or query repeats for each item of a list. */
export const several = <Item>(item: s.Schema<Item>): s.Schema<Item[]> =>
  s.converted(s.unknown, (sent) => s.array(item).read([sent ?? []].flat()));

/** Queries and forms know only texts, which also stand for numbers and for yes and no. */
function written<Described extends Fields>(fields: Described): Described {
  const read = (schema: s.Schema<unknown>) => (value: unknown) => {
    try {
      return schema.read(value);
    } catch (failure) {
      if (typeof value !== "string" || !/^(true|false|-?\d+(\.\d+)?)$/.test(value)) throw failure;
      return schema.read(JSON.parse(value));
    }
  };
  const entries = Object.entries(fields).map(([key, schema]) => [key, { ...schema, read: read(schema) }]);
  return Object.fromEntries(entries) as Described;
}

/** Refuses what only a fault of the app's can have sent. */
function refuseMistake({ req, var: { world } }: Call, problem: string): never {
  const mistake = `${req.method} ${req.path}: ${problem}`;
  console.warn(`The app made a mistake: ${mistake}`);
  world.mistakes.push(mistake);
  return refuse("invalid-param");
}

function take<Value>(call: Call, schema: s.Schema<Value>, sent: unknown): Value {
  try {
    return schema.read(sent);
  } catch (failure) {
    if (failure instanceof s.DecodeError) return refuseMistake(call, failure.message);
    throw failure;
  }
}

/** Stands among the asked keys of a query, none of which is empty. */
const BODY = "";

/** What was sent as JSON. */
export async function body<Described extends Fields>(call: Call, fields: Described): Promise<Sent<Described>> {
  call.var.asked.add(BODY);
  return take(call, exactly(fields), await call.req.json<unknown>().catch(() => undefined));
}

/** What was sent as a form, with files or without. */
export async function form<Described extends Fields>(call: Call, fields: Described): Promise<Sent<Described>> {
  call.var.asked.add(BODY);
  return take(call, exactly(written(fields)), await call.req.parseBody({ all: true }));
}

/** What stands behind the path; a key without a value counts as left out. Other readers of it may know further keys. */
export function query<Described extends Fields>(call: Call, fields: Described): Sent<Described> {
  for (const key of Object.keys(fields)) call.var.asked.add(key);
  const given = Object.entries(call.req.queries())
    .map(([key, values]) => [key, values.filter((value) => value !== "")] as const)
    .filter(([, values]) => values.length > 0)
    .map(([key, values]) => [key, values.length > 1 ? values : values[0]]);
  return take(call, s.object(written(fields)), Object.fromEntries(given));
}

/** Refuses, once a route has answered, what it never asked for. */
export async function refuseUnasked(call: Call): Promise<void> {
  const {
    req,
    res,
    var: { asked },
  } = call;
  if (!res.ok || !/^\/(api|authentication)\//.test(req.path)) return;
  const surplus = Object.keys(req.query()).find((key) => !asked.has(key));
  if (surplus !== undefined) refuseMistake(call, `${surplus} is unknown behind the path`);
  if (!asked.has(BODY) && !["", "{}"].includes(await req.text())) refuseMistake(call, "a body is unknown");
}
