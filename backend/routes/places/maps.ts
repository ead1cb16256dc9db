import { HTTPException } from "hono/http-exception";
import * as s from "../../../src/core/schema.ts";
import { findAddresses } from "../../maps/addresses.ts";
import { drawTile } from "../../maps/drawTile.ts";
import { pointAt } from "../../maps/earth.ts";
import { findWay } from "../../maps/findWay.ts";
import { keepPhoto } from "../../pictures/photos.ts";
import { query, several } from "../../sent.ts";
import { refuse, type Backend, type Call } from "../../server.ts";

/** One key for what is asked, one for the pictures. */
const KEYS = { answers: "stand-in-search", tiles: "stand-in-tiles" };

function checkKey(call: Call, key: string): void {
  if (query(call, { apikey: s.optional(s.string) }).apikey !== key) throw new HTTPException(401, { message: "no key" });
}

/** Written with its latitude first. */
const place = s.converted(s.string, (text) => {
  const [, lat, lng] = /^(-?[\d.]+),(-?[\d.]+)$/.exec(text) ?? [];
  if (!lat || !lng) throw new s.DecodeError("is no place");
  return pointAt(Number(lat), Number(lng));
});

async function paint(zoom: number, x: number, y: number): Promise<Uint8Array<ArrayBuffer>> {
  const { default: sharp } = await import("sharp");
  const drawing = Buffer.from(drawTile(zoom, x, y));
  return new Uint8Array(await sharp(drawing).png({ compressionLevel: 3 }).toBuffer());
}

/** The maps service, which isn't the app's own server. */
export function maps(backend: Backend): void {
  backend.get("/api/search", (call) => {
    checkKey(call, KEYS.answers);
    const { text = "" } = query(call, { text: s.optional(s.string), "api-version": s.string });
    return call.json({ data: { type: "FeatureCollection", features: findAddresses(text) } });
  });

  backend.get("/api/route", async (call) => {
    checkKey(call, KEYS.answers);
    const { vehicle, point } = query(call, {
      type: s.oneOf(["json"]),
      vehicle: s.oneOf(["car", "bike", "foot"]),
      points_encoded: s.boolean,
      "api-version": s.string,
      point: several(place),
    });
    if (point.length < 2) return refuse("invalid-param");
    return call.json({ paths: findWay(point, vehicle) });
  });

  backend.get("/api/tm/:zoom/:x/:y{\\d+\\.png}", async (call) => {
    checkKey(call, KEYS.tiles);
    const [zoom, x, y] = [call.req.param("zoom"), call.req.param("x"), call.req.param("y")].map(Number.parseFloat);
    const picture = await keepPhoto(`tile ${zoom}/${x}/${y}`, () => paint(zoom!, x!, y!));
    return call.body(picture, 200, { "Content-Type": "image/png", "Cache-Control": "max-age=86400" });
  });
}
