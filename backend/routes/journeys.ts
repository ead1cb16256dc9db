/*
 * Lists and shows the stops of a campaign, lets their owner delete or share them, and lets
 * signed-in users follow them. Handlers fetch the stop by its id through `named`, or `owned` where
 * only the owner may act, and change it in place.
 */
import * as s from "../../src/core/schema.ts";
import { followersOf } from "../data/journeys.ts";
import { stopRecord } from "../records/journey.ts";
import { reader } from "../reader.ts";
import { pageByNumber } from "../pages.ts";
import { query } from "../sent.ts";
import { user, type Backend } from "../server.ts";
import { named, owned, visible } from "../things.ts";

const JOURNEY = "/api/frontend/journey";

/** The stops that campaigns make on their way. */
export function journeys(backend: Backend): void {
  backend.get(JOURNEY, (call) => {
    const who = reader(call);
    const campaign = named(call, "donate-target", query(call, { donateTargetId: s.string }).donateTargetId);
    // Campaigns are compared as objects, so a stop must hold the very one that `named` returns,
    // not a copy.
    const stops = visible(who, "journey")
      .filter((stop) => stop.campaign === campaign)
      .toSorted((a, b) => a.start - b.start);
    const page = pageByNumber(call, stops);
    return call.json({ ...page, list: page.list.map((stop) => stopRecord(who, stop)) });
  });

  backend.get(`${JOURNEY}/:id`, (call) => call.json(stopRecord(reader(call), named(call, "journey"))));

  backend.delete(`${JOURNEY}/:id`, (call) => {
    // The stop is marked and stays in the world's data.
    owned(call, "journey").deleted = true;
    return call.json({});
  });

  backend.put(`${JOURNEY}/:id/shared`, (call) => {
    // Only the first sharing sets the time, later ones leave it.
    owned(call, "journey").shared ??= Date.now();
    return call.json({});
  });

  backend.put(`${JOURNEY}/:id/follow`, (call) => {
    // Following twice adds nothing, as an id is held once.
    followersOf(named(call, "journey")).add(user(call).id);
    return call.json({});
  });
  backend.put(`${JOURNEY}/:id/unfollow`, (call) => {
    followersOf(named(call, "journey")).delete(user(call).id);
    return call.json({});
  });
}
