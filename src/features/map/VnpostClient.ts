import { log, logError } from "../../core/log.ts";
import type { Position } from "../../core/records/Position.ts";
import * as s from "../../core/schema.ts";
import { askerEnds } from "../../core/server/asker.ts";
import { NetworkException, ServerException } from "../../core/server/failures.ts";
import { send, type Incoming } from "../../core/server/transport.ts";
import { settings } from "../../core/settings.ts";
import type { SituationVehicle } from "./enumerations.ts";
import { Place } from "./Place.ts";
import { SituationDirection } from "./SituationDirection.ts";

const Places = s.object({ data: s.object({ features: s.listOf(Place) }) });
const Directions = s.object({ paths: s.orElse(s.array(SituationDirection), []) });

type Query = readonly (readonly [name: string, value: string])[];

/** Asks somebody else's server: it gets neither the token nor the app's headers. Addresses and its key stay out of the log. */
async function get<Answer>(path: string, answer: s.Schema<Answer>, query: Query): Promise<Answer> {
  const { api_map_vnpost_url, api_key_vnpost, api_map_vnpost_version } = settings;
  const asked = new URLSearchParams([
    ...query.map(([name, value]) => [name, value]),
    ["apikey", api_key_vnpost],
    ["api-version", api_map_vnpost_version],
  ]);
  log("GET", ":", path);
  const signal = askerEnds();
  let incoming: Incoming;
  try {
    const url = `${api_map_vnpost_url}${path}?${asked}`;
    incoming = await send({ method: "GET", url, headers: {}, body: undefined, signal });
  } catch (failure) {
    const stopped = signal?.aborted ?? false;
    if (!stopped) logError(`No answer from ${path}`, failure);
    throw new NetworkException(path, stopped);
  }
  try {
    if (incoming.status >= 300) throw new Error(`refused with ${incoming.status}`);
    return answer.read(JSON.parse(incoming.text));
  } catch (failure) {
    logError(`The maps service's answer to ${path} can't be used`, failure);
    throw new ServerException(path, false);
  }
}

/** The maps service. Whoever asks tells when it fails. */
export const VnpostClient = {
  /** The addresses that fit a text, the best first. */
  getPlaces: async (text: string): Promise<Place[]> =>
    (await get("/api/search", Places, [["text", text]])).data.features,

  /** Ways through all of two or more places in their order, the best first; none when there is none. */
  getDirection: async (points: readonly Position[], vehicle: SituationVehicle): Promise<SituationDirection[]> => {
    const query: Query = [
      ["type", "json"],
      ["vehicle", vehicle],
      ["points_encoded", "false"],
      ...points.map(({ lat, lng }) => ["point", `${lat},${lng}`] as const),
    ];
    return (await get("/api/route", Directions, query)).paths;
  },
};
