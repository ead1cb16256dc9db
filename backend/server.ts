import type { Context, Hono } from "hono";
import { HTTPException } from "hono/http-exception";
import type { Person, World } from "./world.ts";

export type Backend = Hono<{ Variables: { world: World } }>;
export type Call = Context<{ Variables: { world: World } }>;

/** A refusal that the app must understand. */
export function refuse(error_code: string, error_data: unknown = null): never {
  const error = { code: 1, error_code, error_data, error_message: null };
  throw new HTTPException(400, { res: Response.json(error, { status: 400 }) });
}

/** Who is signed in, or nobody; a token that is unknown or has expired is refused. */
export function visitor(call: Call): Person | undefined {
  const token = call.req.header("Authorization")?.replace("Bearer ", "");
  if (!token) return undefined;
  const person = call.var.world.sessions.personOf(token);
  if (!person) throw new HTTPException(401, { message: "token missing or expired" });
  return person;
}

/** Who is signed in; everybody else is refused. */
export function user(call: Call): Person {
  return visitor(call) ?? refuseUnknown();
}

function refuseUnknown(): never {
  throw new HTTPException(401, { message: "token missing or expired" });
}

export async function body<Body = Record<string, unknown>>(call: Call): Promise<Partial<Body>> {
  return call.req.json<Partial<Body>>().catch(() => ({}));
}

/**
 * One page of a list by cursor. The cursor is the rank of the last item sent, and ranks fall along the list, so that
 * what comes or goes between two pages neither repeats nor skips another item. Without ranks, places count.
 */
export function pageByCursor<Item>(
  call: Call,
  items: readonly Item[],
  defaultSize = 20,
  rank: (item: Item, place: number) => number = (_, place) => -place,
) {
  const size = Number(call.req.query("pageSize")) || defaultSize;
  const cursor = call.req.query("nextPageId");
  const left = cursor ? items.map(rank).findIndex((each) => each < Number(cursor)) : 0;
  const from = left < 0 ? items.length : left;
  const end = Math.min(from + size, items.length);
  const nextPageId = end < items.length ? String(rank(items[end - 1]!, end - 1)) : null;
  return { list: items.slice(from, end), nextPageId, listCount: items.length, count: items.length };
}

/** One page of a list by its number, from 1. */
export function pageByNumber<Item>(call: Call, items: readonly Item[], defaultSize = 20) {
  const size = Number(call.req.query("pageSize")) || defaultSize;
  const number = Number(call.req.query("pageNumber")) || 1;
  return { list: items.slice((number - 1) * size, number * size), count: items.length };
}
