import * as s from "../../src/core/schema.ts";
import { HTTPException } from "hono/http-exception";
import { findAddresses } from "../maps/addresses.ts";
import { query } from "../sent.ts";
import type { Backend, Call } from "../server.ts";

/** One key for what is asked, one for the pictures. */
const KEYS = { answers: "stand-in-search", tiles: "stand-in-tiles" };

function checkKey(call: Call, key: string): void {
  if (query(call, { apikey: s.optional(s.string) }).apikey !== key) throw new HTTPException(401, { message: "no key" });
}

/** The maps service, which isn't the app's own server. */
export function maps(backend: Backend): void {
  backend.get("/api/search", (call) => {
    checkKey(call, KEYS.answers);
    const { text = "" } = query(call, { text: s.optional(s.string), "api-version": s.string });
    return call.json({ data: { type: "FeatureCollection", features: findAddresses(text) } });
  });
}
