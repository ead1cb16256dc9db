import type { HttpBindings } from "@hono/node-server";
import type { Context, Hono } from "hono";
import { HTTPException } from "hono/http-exception";
import type { Person, World } from "./world.ts";

interface Variables {
  readonly world: World;
  /** What of the request the route has asked for: see `sent.ts`. */
  readonly asked: Set<string>;
}

interface Surroundings {
  readonly Variables: Variables;
  readonly Bindings: HttpBindings;
}

export type Backend = Hono<Surroundings>;
export type Call = Context<Surroundings>;

/** A refusal that the app must understand. */
export function refuse(error_code: string, error_data: unknown = null, code = 1): never {
  const error = { code, error_code, error_data, error_message: null };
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
